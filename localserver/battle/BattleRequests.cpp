#include "localserver/battle/BattleRequests.h"

#include "engine/data/Format.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/DrGhostMissionCfgData.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/GameModeHelper.h"
#include "localserver/battle/Reputation.h"
#include "localserver/battle/ServerBattleRecords.h"
#include "localserver/operations/Activities.h"

using namespace engine;

void BattleRequests::CalcBattleResult(Json battle) {
    const auto status = ReadRecord<BattleStatus>(battle);
    if (WasTriedOut(status)) return void(wantsProfile = true);
    Check(status);
    const auto records = Make<ServerBattleRecords>(*this, status.BaseResource.value_or(CostType::gold));
    const auto result = ReadRecord<BattleResult>(BattleResultCalcSimulator::CalcResult(battle, records));
    records->Pay(result);
    records->TakeWeapons(status.Weapons);
    Count(status, result);
    RememberWave(result.Wave.value_or(0));
    WorldMap(*this).Renew(status.MapPosID);
}

/// Whether the battle was opened without the map, or was none of the few against Doctor Ghost. It brings
/// nothing then.
bool BattleRequests::WasTriedOut(const BattleStatus& status) {
    if (status.GameMode != GameMode::DrGhost)
        return GameModeHelper::IsMapMode(status.GameMode) && status.MapPosID.IsEmpty();
    auto events = player->Get<ActivityModeProfile>();
    const bool wasCounted = events.DrGhost.EndAttack();
    player->Set(events);
    return !wasCounted;
}

/// Refuses battles that the player can't have fought, and those in rooms: their server has counted them
/// already.
void BattleRequests::Check(const BattleStatus& status) {
    constexpr const char* LastEnd = "end";
    constexpr double Shortest = 10;     // seconds, with the way into the battle
    constexpr double MostEvents = 200;  // Doctor Ghost has by far the most enemies
    if (status.HasOtherPlayers || GameModeHelper::IsPVPMode(status.GameMode) ||
        GameModeHelper::IsCLGMode(status.GameMode))
        throw Error("a device can't decide about a battle in a room");
    if (GameModeHelper::IsMapMode(status.GameMode) &&
        !WorldMap(*this).HasMission(status.MapPosID, status.GameMode, status.MissionID))
        throw Error(Format("there is no mission {0} of level {1} at {2}", status.GameMode, status.MissionID,
                           status.MapPosID));
    const double passed = Seconds() - player->BattleRecord()[LastEnd].Number().value_or(0);
    const auto events = static_cast<double>(status.Events.size());
    if (passed < Shortest || events > std::min(passed, MostEvents))  // never one each second
        throw Error(Format("{0} events in {1} seconds are no battle", events, passed));
    player->Note(LastEnd, Seconds());
}

void BattleRequests::UpdateReputation(int) { Reputation(*player).Restore(Seconds()); }

void BattleRequests::Count(const BattleStatus& status, const BattleResult& result) {
    if (result.Status) Activities::Count(*player, Activities::OfBattle(status, result));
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
