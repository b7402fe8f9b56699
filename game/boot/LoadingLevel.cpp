#include "game/boot/LoadingLevel.h"

#include "engine/scene/Instantiate.h"
#include "game/common/GameConfig.h"
#include "game/common/assets/ABManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

/// Reads the page early: the scene opens when workers have prepared the page's pictures.
void LoadingLevel::OnFilled() {
    const bool isPartners = GameFramework::GameConfigExtensions::IsStarloomChannel();
    _page = GameFramework::ABManager::LoadAsset<Template>(
        "resources/loading", isPartners ? "LoadingPage_Starloom" : "LoadingPage");
}

void LoadingLevel::OnCreated() {
    PageMgr::SetUIParent(UIParent);
    LoadingPage = Instantiate(_page->root, UIParent)->Get<::LoadingPage>();
    PageMgr::Forget(LoadingPage);  // the loading page stays when an update replaces all pages
}
