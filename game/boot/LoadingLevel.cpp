#include "game/boot/LoadingLevel.h"

#include "engine/scene/Instantiate.h"
#include "game/common/GameConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

/// The scene comes when the page's pictures are there.
void LoadingLevel::OnFilled() {
    const bool isPartners = GameFramework::GameConfigExtensions::IsStarloomChannel();
    _page = GameFramework::ABManager::LoadAsset<Template>(
        "resources/loading", isPartners ? "LoadingPage_Starloom" : "LoadingPage");
}

void LoadingLevel::OnCreated() {
    PageMgr::SetUIParent(UIParent);
    LoadingPage = Instantiate(_page->root, UIParent)->Get<::LoadingPage>();
    PageMgr::Forget(LoadingPage);  // it stays when an update replaces all pages
}
