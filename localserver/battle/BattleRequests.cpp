#include "localserver/battle/BattleRequests.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"
#include "localserver/activities/OfficerStages.h"
#include "localserver/battle/MissionEnemies.h"
#include "localserver/battle/Reputation.h"
#include "localserver/battle/ServerBattleRecords.h"
#include "localserver/operations/Activities.h"

using namespace engine;

namespace {

/// Where the player's record says how long his battles have taken his time, in seconds.
constexpr const char* BusyUntil = "end";

/// Whether a mission of the map was opened without the map. It brings nothing then.
bool WasTriedOut(const BattleStatus& status) {
    return GameModeHelper::IsMapMode(status.GameMode) && status.MapPosID.IsEmpty();
}

}  // namespace

void BattleRequests::CalcBattleResult(Json battle) {
    auto status = ReadRecord<BattleStatus>(battle);
    if (WasTriedOut(status) || !TakeAttack(status)) return void(wantsProfile = true);
    Check(status);
    TakeTime(status);
    const auto records = Make<ServerBattleRecords>(*this, status.BaseResource.value_or(CostType::gold));
    const auto result = ReadRecord<BattleResult>(BattleResultCalcSimulator::CalcResult(battle, records));
    records->Pay(result);
    records->TakeWeapons(status.Weapons);
    Count(status, result);
    RememberWave(result.Wave.value_or(0));
    WorldMap(*this).Renew(status.MapPosID);
}

/// Uses up one of the few attacks on Doctor Ghost; other battles need none. False when he has not begun one:
/// the battle brings nothing then.
bool BattleRequests::TakeAttack(const BattleStatus& status) {
    if (status.GameMode != GameMode::DrGhost) return true;
    auto events = player->Get<ActivityModeProfile>();
    const bool wasCounted = events.DrGhost.EndAttack();
    player->Set(events);
    return wasCounted;
}

/// Refuses battles that the player can't have fought, and those in rooms: their server has counted them
/// already.
void BattleRequests::Check(const BattleStatus& status) {
    if (status.Seed < 0 || status.Seed >= BattleStatus::Seeds)
        throw Error(Format("no device draws the seed {0}", status.Seed));
    if (status.HasOtherPlayers || GameModeHelper::IsPVPMode(status.GameMode) ||
        GameModeHelper::IsCLGMode(status.GameMode))
        throw Error("a device can't decide about a battle in a room");
    if (GameModeHelper::IsMapMode(status.GameMode) &&
        !WorldMap(*this).HasMission(status.MapPosID, status.GameMode, status.MissionID))
        throw Error(Format("there is no mission {0} of level {1} at {2}", status.GameMode, status.MissionID,
                           status.MapPosID));
    if (GameModeHelper::IsOfficerMode(status.GameMode) &&
        OfficerStages::Next(*player, status.GameMode, Seconds(), true).level != status.MissionID)
        throw Error(Format("{0}'s stage {1} is not next", status.GameMode, status.MissionID));
}

/// Battles take time, and a player has no more of it than has passed on the server's clock, since his device
/// can tell any time. A defeat pays only for its enemies: who crashes at once may begin again at once.
void BattleRequests::TakeTime(BattleStatus& status) {
    // Seconds that the best players need on average. The way leads from the map into the battle and back.
    constexpr double Way = 45, ForEachEnemy = 5;
    const double begin = FreeSince(), time = Now() - begin;
    status.FightTime = std::clamp(status.FightTime, 0, static_cast<int>(time));
    status.CritHits = std::clamp(status.CritHits, 0, status.FightTime);  // no launcher is faster
    const int enemies = MissionEnemies(status).Count(status);
    const double needed = ForEachEnemy * enemies + (status.IsWon() ? Way : 0);
    if (needed > time) throw Error(Format("{0} enemies in {1:F0} seconds are no battle", enemies, time));
    player->Note(BusyUntil, begin + std::max<double>(needed, status.FightTime));
}

/// Since when he has had time for this battle. Who was slow before, has rested or is new can be quick now,
/// and some battles may come together that have waited on his device.
double BattleRequests::FreeSince() const {
    constexpr double LongestRest = 900;
    const double busyUntil = player->BattleRecord()[BusyUntil].Number().value_or(0);
    const double rested = Now() - LongestRest;
    return busyUntil <= Now() ? std::max(busyUntil, rested) : rested;  // the clock was wrong otherwise
}

void BattleRequests::UpdateReputation(int) { Reputation(*player).Restore(Seconds()); }

void BattleRequests::Count(const BattleStatus& status, const BattleResult& result) {
    if (result.Status) Activities::Count(*player, Activities::OfBattle(status, result), Seconds());
    player->Count("GenKillCnt", result.PlaneKills.value_or(0));
    player->Count("CritCnt", status.CritHits);
    player->Count("TotalTime", status.FightTime);
    if (result.IsWon()) player->Count("NormalLevWinCnt", 1);
}

/// Notes the best wave since the last chest, which decides about the next one.
void BattleRequests::RememberWave(int wave) {
    const DrGhostMissionWave* passed = CfgDataCollection::GetDrGhostMissionCfgData().GetWaveData(wave);
    if (!passed) return;
    auto events = player->Get<ActivityModeProfile>();
    events.DrGhost.CountWave(wave, passed->boxLevel);
    player->Set(events);
}
