/*
 * Shows an enemy's base or an unbeaten boss's, and leads from a tap to its battle. SetBuildingData
 * fills the bound properties; a tap opens a dialog with these and the mission's details, whose
 * button calls FocusThenStartBattle. The map then flies to the base, a routine waits for the
 * flight to end, and StartBattle asks for a single-player room. All bases share _attacked, which
 * holds the one whose battle is beginning and turns down further starts until it is cleared.
 */
#include "game/basemap/buildings/UGUIMapBuilding_Common.h"

#include "game/audio/UnitsAudioHelper.h"
#include "game/basemap/MapBuildingCfgMgr.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/basemap/pages/UGUIMapDialog_Common.h"
#include "game/basemap/view/UGUIMapController.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/battle/net/PhotonHelper.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Debugger.h"
#include "game/config/MissionFacts.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;
using Photon::RoomPropertyKey;

namespace {

/// Special bosses have their own positions.
const char* BossIcon(const MapBuilding_Boss& boss) {
    if (boss.IsCommonBoss()) return "Icon_Boss";
    return boss.posId == "bx1"   ? "Icon_Boss_Common"
           : boss.posId == "bx2" ? "Icon_Boss_Rare"
                                 : "Icon_Boss_Epic";
}

/// None, and an error in the log, for modes that are no missions of enemy bases.
Text MissionIcon(GameMode mode) {
    const MissionFacts* mission = MissionFacts::Find(mode);
    if (mission && mission->icon) return mission->icon;
    Debugger::LogError(ToText(mode) + " icon 未配置");
    return nullptr;
}

Text IconOf(const MapBuilding_Common& base) {
    const auto* boss = dynamic_cast<const MapBuilding_Boss*>(&base);
    return boss ? BossIcon(*boss) : MissionIcon(base.GameMode);
}

/// The level that the player reads. For bosses it is another one than that of the mission.
int ShownLevel(const MapBuilding_Common& base) {
    // A boss whose level is not in the boss table shows matchLevel, as ordinary bases do.
    const auto* boss =
        base.GameMode == GameMode::Map_Boss ? Map_BossDataMgr::Inst()->GetBossData(base.matchLevel) : nullptr;
    return boss ? boss->displayLev : base.matchLevel;
}

// The reward of the level, followed by the boss's extra one in Map_Boss. Empty when there is no
// such level. The list is a copy, so appending to it leaves the table as it is.
std::vector<Cost> RewardOf(const MapBuilding_Common& base) {
    const Map_BasicLevelData* mission = FindMapLevel(base.GameMode, base.matchLevel);
    if (!mission) return {};
    std::vector<Cost> reward = mission->reward;
    if (base.GameMode == GameMode::Map_Boss) {
        // The cast is unchecked and relies on FindMapLevel giving a Map_BossData for this mode.
        const auto& more = static_cast<const Map_BossData*>(mission)->bossReward;
        reward.insert(reward.end(), more.begin(), more.end());
    }
    return reward;
}

}  // namespace

void UGUIMapBuilding_Common::SetBuildingData(MapBuilding* building) {
    // The result is used without a test, so this template may only be given to buildings that are
    // a MapBuilding_Common.
    buildingData = dynamic_cast<MapBuilding_Common*>(building);
    Icon = IconOf(*buildingData);
    Name = MissionBriefing::GetName(buildingData->GameMode, buildingData->matchLevel);
    Level = std::to_string(ShownLevel(*buildingData));
    BuildingSprite = UIDataUtils::GetEnemyBaseSprite(buildingData->GameMode);
    // Compares addresses, so the building passed in has to be the record's own object and not a
    // copy.
    IsNext = building == MapBuildingRecordMgr::Inst()->GetTutorialGuideBuilding();
    IsNew = !MapBuildingRecordMgr::Inst()->IsAttackedBuilding(buildingData->posId);
}

void UGUIMapBuilding_Common::OnDisabled() {
    // Only the base that holds the mark may clear it. Another base that is disabled must not open
    // the way for a second battle.
    if (*_attacked == this) *_attacked = nullptr;
}

void UGUIMapBuilding_Common::OnTap() {
    UnitsAudioHelper::PlayeUIClip("ClickBuilding");
    const MapBuilding_Common& base = *buildingData;
    PageParam param = PageParam::From(UGUIMapDialog_Common::Params{
        .title = Name,
        .icon = Icon,
        .level = Level,
        .goal = MissionBriefing::GetGoal(base.GameMode, base.matchLevel),
        .terrain = LocalizeUtils::GetTerrainName(MapBuildingCfgMgr::Inst()->GetScene(base.posId)),
        .reward = RewardOf(base),
        .btnHandle = {this, &UGUIMapBuilding_Common::FocusThenStartBattle},
        .tweenOnDismiss = false,
    });
    param.Merge(BubbleParam());
    PageMgr::ShowPopPage("MapDialog_Common", param);
}

void UGUIMapBuilding_Common::FocusThenStartBattle() {
    if (*_attacked || !IsRunning()) return;
    *_attacked = this;
    // The base counts as attacked from here on, even if no room comes about afterwards.
    MapBuildingRecordMgr::Inst()->FlagAttackedBuilding(buildingData->posId);
    // Without a map controller there is no flight to wait for.
    if (!UGUIMapController::Exist()) return StartBattle();
    UGUIMapController::Inst()->FocusMissionBuilding(buildingData->posId);
    StartRoutine(WaitForFocusFinishAndThenStartBattle());
}

Routine UGUIMapBuilding_Common::WaitForFocusFinishAndThenStartBattle() {
    // Gives the flight a frame to begin, so that the next wait does not end before the map has
    // moved.
    co_await NextFrame();
    co_await Until([] { return !UGUIMapController::Inst()->IsMovingToFocus(); });
    co_await Seconds(0.6f);
    StartBattle();
}

void UGUIMapBuilding_Common::StartBattle() {
    UserProfile::TakeSnapshot();
    TutorialMgr::Inst()->StopWork();
    const auto room = Photon::PhotonHelper::CreatSinglePlayerRoomForGameMode(
        buildingData->GameMode, MapBuildingCfgMgr::Inst()->GetScene(buildingData->posId),
        {{RoomPropertyKey::MapPosId, buildingData->posId},
         {RoomPropertyKey::MissionID, buildingData->matchLevel}});
    // After a success the mark stays, and no other battle can begin until this base is disabled.
    // After a failure the player can try again at once.
    room->WhenDone([](bool succeeded) {
        if (!succeeded) *_attacked = nullptr;
    });
}
