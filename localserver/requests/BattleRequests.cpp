/*
 * Settles a battle that was fought on the player's device. The simulator reckons a result from the
 * status; payment, weapons, counters, the best wave and the map position then follow from one of
 * these two. The result is reckoned before anything is paid or counted, so this battle's own gains
 * don't enter into it.
 */
#include "localserver/requests/BattleRequests.h"

#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "localserver/Reputation.h"
#include "localserver/ServerBattleRecords.h"

using namespace engine;

void BattleRequests::CalcBattleResult(Json status) {
    // The status may name another currency in "ResType"; without one it is gold.
    const auto records =
        Make<ServerBattleRecords>(*this, DataUtil::TryGetCostType(status, "ResType", CostType::gold));
    const Json result = BattleResultCalcSimulator::CalcResult(status, records);
    records->Pay(result);
    records->TakeWeapons(status["Weapon"]);
    Count(status, result);
    RememberWave(DataUtil::TryGetInt(result, "#Wave", 0));
    WorldMap(*this).Renew(status["PosID"].ToText());
}

void BattleRequests::UpdateReputation(int) { Reputation(*player).Restore(Seconds()); }

void BattleRequests::Count(const Json& status, const Json& result) {
    const auto count = [this](const char* counter, const Json& from, const char* key) {
        player->Count(counter, DataUtil::TryGetInt(from, key, 0));
    };
    count("GenKillCnt", result, "#KillPlaneCnt");
    count("CritCnt", status, "Crit");
    count("TotalTime", status, "GT");
    if (DataUtil::TryGetInt(result, "#Win", 0) == 1) player->Count("NormalLevWinCnt", 1);
}

/// Notes the best wave since the last chest, which decides about the next one.
void BattleRequests::RememberWave(int wave) {
    // A wave without configuration leaves the record as it is.
    const DrGhostMissionWave* passed = CfgDataCollection::GetDrGhostMissionCfgData().GetWaveData(wave);
    if (!passed) return;
    Json record = (*player)["ActivityMode"]["DrGhost"];
    const auto raise = [&record](const char* key, int reached) {
        // The default of -1 lets even a first 0 be stored. With 7 stored, wave 5 leaves 7 and wave
        // 9 makes it 9; the chest level is raised in the same way, by itself.
        record.Set(key, std::max(reached, DataUtil::TryGetInt(record, key, -1)));
    };
    raise("wav", wave);
    raise("boxLevel", passed->boxLevel);
    player->Set("ActivityMode", "DrGhost", record);
}
