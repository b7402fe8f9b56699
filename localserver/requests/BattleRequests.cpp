#include "localserver/requests/BattleRequests.h"

#include "engine/reflect/ClassInfo.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "localserver/Reputation.h"
#include "localserver/ServerBattleRecords.h"

using namespace engine;

void BattleRequests::CalcBattleResult(Json status) {
    const auto records =
        Make<ServerBattleRecords>(*this, DataUtil::TryGetCostType(status, "ResType", CostType::gold));
    const Json result = BattleResultCalcSimulator::CalcResult(status, records);
    Reward(result);
    TakeWeapons(status["Weapon"]);
    Count(status, result);
    RememberWave(DataUtil::TryGetInt(result, "#Wave", 0));
    WorldMap(*this).Renew(status["PosID"].ToText());
}

void BattleRequests::UpdateReputation(int) { Reputation(*player).Restore(Seconds()); }

void BattleRequests::Reward(const Json& result) {
    for (const auto& [name, amount] : result.Members())
        if (const EnumValue* type = EnumInfo::Of(typeid(CostType))->FindName(name))
            player->Give({static_cast<CostType>(type->value), DataUtil::TryGetInt(result, name, 0)});
    player->Set("Exp", player->Number("Exp") + DataUtil::TryGetInt(result, "exp", 0));
}

/// The free ones are not counted.
void BattleRequests::TakeWeapons(const Json& fired) {
    for (const auto& [weapon, count] : fired.Members())
        if (const int owned = player->Number("Weapon", weapon, 0); owned > 0)
            player->Set("Weapon", weapon, std::max(owned - DataUtil::TryGetInt(fired, weapon, 0), 0));
}

void BattleRequests::Count(const Json& status, const Json& result) {
    const auto count = [this](const char* counter, const Json& from, const char* key) {
        player->Count(counter, DataUtil::TryGetInt(from, key, 0));
    };
    count("GenKillCnt", result, "#KillPlaneCnt");
    count("CritCnt", status, "Crit");
    count("TotalTime", status, "GT");
    if (DataUtil::TryGetInt(result, "#Win", 0) == 1) player->Count("NormalLevWinCnt", 1);
}

/// Doctor Ghost pays with a chest for the best wave since the last one.
void BattleRequests::RememberWave(int wave) {
    const DrGhostMissionWave* passed = CfgDataCollection::GetDrGhostMissionCfgData().GetWaveData(wave);
    if (!passed) return;
    Json record = (*player)["ActivityMode"]["DrGhost"];
    const auto raise = [&record](const char* key, int reached) {
        record.Set(key, std::max(reached, DataUtil::TryGetInt(record, key, -1)));
    };
    raise("wav", wave);
    raise("boxLevel", passed->boxLevel);
    player->Set("ActivityMode", "DrGhost", record);
}
