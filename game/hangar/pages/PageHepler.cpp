/*
 * Leads the player between the main page, the store and the laboratory, and tells whether the main
 * page is free to be touched. The ways to the main page and the laboratory, and to the store from
 * the main page, first leave the map if it is shown. The checks for blueprints give the reason
 * against a purchase as the key of a tip.
 */
#include "game/hangar/pages/PageHepler.h"

#include <algorithm>

#include "game/basemap/pages/MapUIPage.h"
#include "game/battle/results/PopPage_GameOverPage.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// A tab of the store, and the section that is shown first; 0 leaves the choice to the tab.
struct StorePlace {
    const char* page;
    int tab;
    int section;
};
// ToStore uses the StoreType as an index, so the rows must keep the order of its values. Gold, for
// example, opens tab 1 at section 2.
constexpr StorePlace StorePlaces[] = {
    {"Store_Discount", 1, 0},  // None
    {"Store_Discount", 1, 1},  // Diamond
    {"Store_Discount", 1, 2},  // Gold
    {"Store_GiftBag", 2, 2}    // PushPlane
};

}  // namespace

void PageHepler::ToStore(StoreType storeType, std::string_view parentName) {
    if (parentName == "MainPage") HideMapPage();
    // While the shop is closed, its page opens without a tab or parameters, and the wanted type
    // has no effect.
    if (!GameFuncMgr::IsShopOpened()) {
        PageMgr::ShowBaseTabPage(parentName, "PopPage_Store");
        return;
    }
    const StorePlace& place = StorePlaces[static_cast<size_t>(storeType)];
    PageParam param{{"Index", place.tab}};
    if (place.section) param.Add("To", place.section);
    PageMgr::ShowBaseTabPage(parentName, "PopPage_Store", place.page, param);
}

void PageHepler::ToMainPage(const Text& planeCode) {
    HideMapPage();
    PageMgr::ShowBasePage("MainPage");
    // An empty code leaves the plane on the stand as it is.
    if (!planeCode.IsEmpty() && Han::Exist()) Han::Inst()->FocusPlane(planeCode);
}

void PageHepler::ToLabPage() {
    HideMapPage();
    PageMgr::ShowBaseTabPage("MainPage", "PopPage_Alteration");
}

void PageHepler::HideMapPage() {
    auto* map = dynamic_cast<MapUIPage*>(PageMgr::GetPage("MapUIPage", nullptr, false));
    // The cast gives null if there is no such page, so this can be called whether or not the map
    // was ever opened.
    if (map && map->Shown()) map->ClickBack();
}

// The result is null if the named page is of another kind.
PopPage_GameOverPage* PageHepler::ShowGameOverPage(std::string_view pageName) {
    return dynamic_cast<PopPage_GameOverPage*>(PageMgr::ShowPopPage(pageName));
}

bool PageHepler::IsMainPageBeCover() {
    return PageMgr::IsAnyPageActive({"SocialPage", "PopPage_Alteration", "PopPage_Store", "CloseUpPage",
                                     "Main_Weapon", "PopPage_Versus"});
}

bool PageHepler::IsMainPageActive() {
    if (!PageMgr::IsPageActice("MainPage") || IsMainPageBeCover()) return false;
    // Fingers reach the main page through the news of achievements.
    const auto covers = [](const auto& page) {
        // The main page is left out, as it would otherwise count as its own cover.
        return page->IsActive() && page->Name() != "MainPage" && page->Name() != "PopPage_Achieve";
    };
    return std::ranges::none_of(PageMgr::UIParent()->Children(), covers);
}

const char* PageHepler::FindObstacleToBlueprints(const Text& planeCode) {
    const PlaneLevelRecordMgr& levels = *PlaneLevelRecordMgr::Inst();
    // The full level is checked first, so such a plane gets that reason even if it needs no
    // blueprints either. Null means that nothing stands in the way.
    if (levels.IsLevelFull(planeCode)) return "PlaneMaxLevel";
    return levels.NeedsBlueprints(planeCode) ? nullptr : "BpUnlimited";
}

// Returns true if the purchase may go on; otherwise the player has already been told why not.
bool PageHepler::CheckBeforePurchaseBlueprint(const Text& planeCode) {
    const char* obstacle = FindObstacleToBlueprints(planeCode);
    if (obstacle) TipsMar::Create(obstacle, {1, 0, 0});
    return !obstacle;
}

void PageHepler::RemoveMoreoutItem(int count, UIBinding::AnyCollection& collection) {
    collection.KeepFirst(count);
}
