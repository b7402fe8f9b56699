/*
 * Opens the hangar while the previous scene is still loaded, then takes its place. OnCreated tells
 * the page manager where pages and map belong, which must happen before Open shows any. Open asks
 * for a new profile if one is due, waits until the map can be drawn, shows the first page, lets
 * the loading page give way and unloads the scene before. Slow pages come last.
 */
#include "game/boot/Level2.h"

#include "engine/core/Log.h"
#include "engine/render/Drawing.h"
#include "engine/scene/Scenes.h"
#include "game/activities/GM_ColSatoProfile.h"
#include "game/activities/GM_LtGenVictorProfile.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/boot/LevelManager.h"
#include "game/boot/LoadingPage.h"
#include "game/boot/update/AppUpdateMgr.h"
#include "game/common/Constant.h"
#include "game/common/SGData.h"
#include "game/player/GameWatchdog.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/player/net/ServerDialog.h"
#include "game/social/TeamSearchResultManager.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

void LeaveOldEvents() {
    ProfileMgr::GM_ColSatoProfile().TryResetIfNeed();
    ProfileMgr::GM_LtGenVictorProfile().TryResetIfNeed();
}

}  // namespace

bool Level2::IsOnTheWay() { return Scenes::IsLoaded("Level1") || Scenes::IsLoaded("Level3"); }
// A visible page is not enough: the first page is shown while the previous scene is still loaded,
// and this stays false until that scene has gone.
bool Level2::IsOpen() { return PageMgr::IsAnyPageActive({"MainPage", "MapUIPage"}) && !IsOnTheWay(); }

void Level2::OnCreated() {
    LevelManager::SetCurrentLevel("Level2_3D");
    Photon::GameRoomMgr::Inst()->Reset();
    PageMgr::SetUIParent(UIParent);
    PageMgr::SetMapCanvas(MapCanvas);
}

void Level2::Start() {
    StartRoutine(Open());
    TeamSearchResultManager::Inst()->ResetLastTime();
    CallLater({MapBuildingRecordMgr::Inst(), &MapBuildingRecordMgr::RequestRefresh}, 10, 1);
}

Routine Level2::Open() {
    GetNewProfile();
    co_await NextFrame();
    Contain(&LeaveOldEvents);
    while (MapCanvas && !Drawing::Prepare({MapCanvas})) co_await NextFrame();
    Contain([this] { ShowFirstPage(); });
    // The first page is already there by now, so the loading page has something to give way to. It
    // must finish before the scenes below are unloaded.
    if (auto* loadingPage = Scenes::Find<LoadingPage>()) co_await loadingPage->GiveWay();
    // The player comes from the login or from a battle, so each scene is checked before it is
    // unloaded.
    for (const char* before : {"Level1", "Level3"})
        if (Scenes::IsLoaded(before)) Scenes::Unload(before);
    // Ends the state that Level1 sets after the login and Level3 sets at its start.
    ServerDialog::SetOnTheWay(false);
    if (CachePage) co_await MakeSlowPages();
}

/// Creates one page in each frame, since the player is in the hangar already.
Routine Level2::MakeSlowPages() {
    for (const char* page :
         {"Store_Discount", "Store_GiftBag", "PopPage_DonateRequest", "PopPage_EquipmentPage"}) {
        co_await NextFrame();
        PageMgr::PreLoadPage(page);
    }
}

/// Asks the server what the last battle has changed, unless somebody has asked already.
void Level2::GetNewProfile() {
    const bool isAsked = GameWatchdog::SeekEvent_RequestUpdateUserProfile();
    // Popped before the decision, not inside the condition, so the mark is taken even when the
    // first answer already makes a request needless.
    const bool isAwaited = SGData::PopBool(Constant::Mark_WaitServerResponse, false, SGData::DataScope::Game);
    if (isAwaited && !isAsked) Client::Request("UpdateUserProfile");
}

/// The map opens over the hangar's page, which nobody needs to see then: it comes and goes without a
/// transition.
void Level2::ShowFirstPage() {
    const bool isMapFirst = !SGData::Pop(Constant::Mark_DirectEnterMapUI, SGData::DataScope::Game).IsNone();
    const Ref<AbstractPage> hangar = PageMgr::GetPage("MainPage", UIParent);
    if (hangar) hangar->allowTweenOnBring = hangar->allowTweenOnDismiss = !isMapFirst;
    if (GameFramework::AppUpdateMgr::IsFirstLaunchApp())
        SGData::Put(Constant::Mark_NewVersion, true, SGData::DataScope::Game);
    PageMgr::ShowBasePage("MainPage");
    if (isMapFirst) PageMgr::ShowBasePage("MapUIPage");
    // Only this first opening goes without transitions. The flags belong to the page itself, so
    // they have to be set back for later visits.
    if (hangar) hangar->allowTweenOnBring = hangar->allowTweenOnDismiss = true;
}
