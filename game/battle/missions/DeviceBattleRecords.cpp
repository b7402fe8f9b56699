/*
 * Answers questions about the player from the device's profiles, and hands each gain of a battle
 * to the profile or map record that keeps it. The class has no state of its own; the calls go
 * straight to the shared managers.
 */
#include "game/battle/missions/DeviceBattleRecords.h"

#include "game/activities/ActivityModeProfile.h"
#include "game/basemap/MapBuildingRecordMgr.h"
#include "game/chests/BattleChestProfile.h"
#include "game/player/BattleRecordProfile.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/VipProfile.h"

using namespace engine;

int DeviceBattleRecords::UserId() const { return UserProfile::Inst()->id; }
int DeviceBattleRecords::Exp() const { return UserProfile::Inst()->Exp(); }
bool DeviceBattleRecords::IsVip() const { return ProfileMgr::VipProfile().IsVip(); }
int DeviceBattleRecords::DailyWins() const { return ProfileMgr::BattleRecordProfile().DailyWinPvpCnt; }

const BattleChest* DeviceBattleRecords::AddChest(int league, int randomValue, std::string_view battleTag,
                                                 int missionId) {
    const BattleChest* chest =
        ProfileMgr::BattleChestProfile().SimulateGenerateBattleChest(league, randomValue, battleTag);
    // The mission is noted under the slot that the new chest has taken, so this needs a chest.
    // Without one nothing is noted, and the caller gets the null.
    if (chest) ProfileMgr::LocalUserProfile().SetBattleChestSlotMissionID(chest->slotId, missionId);
    return chest;
}

void DeviceBattleRecords::ClearBase(const Text& posId) {
    MapBuildingRecordMgr::Inst()->ClearBuildingAtPosition(posId);
}

CostType DeviceBattleRecords::WinBoss(const Text& posId, int level) {
    return MapBuildingRecordMgr::Inst()->WinBoss(posId, level);
}

void DeviceBattleRecords::AddBossBox(const Text& posId, int boxId, int league) {
    MapBuildingRecordMgr::Inst()->Temporary_GenerateBossBox(posId, boxId, league);
}

void DeviceBattleRecords::CompleteStage(GameMode event) {
    // A mode for which no officer's profile is found leaves the records as they are.
    if (OfficerProfile* officer = FindOfficer(ProfileMgr::ActivityModeProfile(), event))
        officer->Temporary_RecordCompleteStage();
}
