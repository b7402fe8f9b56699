/*
 * Shows the Doctor Ghost record on a page and starts a battle or opens the chest from there.
 * Refresh copies the record and the rules into the bound properties, once a second and at each
 * MSG_UserProfileUpdate, and the tap handlers go by the State it stored last. A waiting chest
 * comes before everything else: it hides the close button and keeps the player from fighting.
 */
#include "game/activities/pages/PopPage_DrGhost.h"

#include "game/activities/DrGhostCfgData.h"
#include "game/activities/GM_DrGhostProfile.h"
#include "game/basemap/buildings/UGUIMapBuildingMgr.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/chests/ChestWorkflows.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

const DrGhostCfgData& Rules() { return CfgDataCollection::GetDrGhostCfgData(); }
GM_DrGhostProfile& Record() { return ProfileMgr::GM_DrGhostProfile(); }

}  // namespace

void PopPage_DrGhost::OnCreate() {
    Title = LanguageManager::GetValue("DrGhost");
    Des = LanguageManager::GetValue("DrGhostIntro");
    TopIcon = UIDataUtils::GetMapActTopIconByGameMode("DrGhost");
}

void PopPage_DrGhost::OnBringIn() {
    UGUIMapController::IgnoreFinger(this);
    Listen(MessengerName::MSG_UserProfileUpdate, &PopPage_DrGhost::Refresh);
    StartRoutine(RefreshEverySecond());
}

Routine PopPage_DrGhost::RefreshEverySecond() {
    while (true) {
        // Refreshing before the first wait spares the page a second without contents.
        Refresh();
        co_await RealSeconds(1);
    }
}

void PopPage_DrGhost::Refresh() {
    const int left = Record().GetRestAttackTimes();
    // The wave shown is capped: a record of 25 with a limit of 20 reads "20/20".
    MaxWave = Format("{0}/{1}", std::min(Record().MaxWave(), Rules().MaxWave()), Rules().MaxWave());
    LeftTimes = Format("{0}/{1}", left, Rules().AttackTimes());
    Countdown = TimeFormatter::FormatTime(Record().CoolingTime());
    HideCloseBtn = Record().HasBox();
    // The order matters: a chest wins even if battles are left. Without one, 0 left means Cooling
    // and 1 or more CanFight.
    State = Record().HasBox() ? HasChest : left < 1 ? Cooling : CanFight;
    // The countdown also runs while the player can fight, as long as a battle is used up: at 2 of
    // 3 it shows, at 3 of 3 it doesn't.
    IsCountingDown = State != HasChest && left < Rules().AttackTimes();
    if (State == HasChest) ShowChest();
}

void PopPage_DrGhost::ShowChest() {
    ChestStr = LanguageManager::GetValue("GhostChestLevelLabel", Record().GetBoxLevel());
    ChestIcon = UIDataUtils::GetChestIcon(Record().GetBoxId());
}

void PopPage_DrGhost::OnTapFight() {
    if (State == Cooling) return TipsMar::Create("AttackTimesCooling");
    // Only HasChest gets this far without CanFight, and the tap is then ignored without a tip.
    if (State != CanFight) return;
    // The map shows this place again when the player returns.
    if (UGUIMapController::Exist())
        UGUIMapController::Inst()->FocusMissionBuilding(UGUIMapBuildingMgr::BUILDING_POS_DrGhost);
    UserProfile::TakeSnapshot();
    TutorialMgr::Inst()->StopWork();
    Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(
        GameMode::DrGhost, TerrainNameHelper::GenerateRandomTerrainExcludLast());
}

void PopPage_DrGhost::OnTapReceive() {
    if (State != HasChest) return;
    // Both callbacks look up the record themselves, so the box id is the one held when the
    // workflow asks for it, not at the tap.
    ChestWorkflows::Workflow_OpenChestReward([] { return Record().GetBoxId(); },
                                             [] { Record().ReceiveDrGhostBox(); });
}

void PopPage_DrGhost::OnTapClose() {
    if (!HideCloseBtn) Hide();
}
