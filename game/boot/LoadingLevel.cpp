#include "game/boot/LoadingLevel.h"

#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "game/common/GameConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

void LoadingLevel::OnCreated() {
    PageMgr::SetUIParent(UIParent);
    const bool isPartners = GameFramework::GameConfigExtensions::IsStarloomChannel();
    const auto page = GameFramework::ABManager::LoadAsset<Template>(
        "resources/loading", isPartners ? "LoadingPage_Starloom" : "LoadingPage");
    LoadingPage = Instantiate(page->root, UIParent)->Get<::LoadingPage>();
    PageMgr::Forget(LoadingPage);  // the loading page stays when an update replaces all pages
}
