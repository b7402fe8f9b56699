/*
 * Maps a BattleResult to and from its dictionary, where each CostType name is a key of its own
 * beside the fixed keys.
 */
#include "game/battle/missions/BattleResult.h"

#include "engine/reflect/ClassInfo.h"

void BattleResult::Fields(RecordFields& result) {
    for (const engine::EnumValue& type : engine::EnumInfo::Of(typeid(CostType))->values) {
        const auto earned = Earned.find(static_cast<CostType>(type.value));
        std::optional<int> amount;
        if (earned != Earned.end()) amount = earned->second;
        // When writing, this puts the amount out; when reading, it fills the amount, which then
        // goes into Earned. A currency that is absent stays without an entry.
        result(type.name, amount);
        if (amount) Earned[static_cast<CostType>(type.value)] = *amount;
    }
    result("vicGold", VictoryGold)("vipGold", VipGold)("exp", Exp)("box", BossBoxLeague);
    result("#LevelUp", LevelUps)("#Medal", Medals)("#Box", ChestId)("#Rep", Reputation);
    result("#Win", Outcome)("#TeammateScore", TeammateScore)("#OpponentScore", OpponentScore);
    result("#KillPlaneCnt", PlaneKills)("#Wave", Wave)("@RawParam", Status);
}
