/*
 * Answers how much a chest of a given league holds, and to which league a mission's chest belongs.
 * LoadConfig must run first, since every lookup reads the asset that it finds. A key that the
 * asset lacks gives 0, or a range from 0 to 0.
 */
#include "game/chests/ChestLeagueCfgData.h"

#include "engine/core/FindOr.h"
#include "engine/reflect/TextConversion.h"
#include "game/common/DataAsset.h"

using namespace engine;

namespace {
Text KeyOf(int league, int chestId) { return ToText(league) + "_" + ToText(chestId); }
}  // namespace

void ChestLeagueCfgData::LoadConfig() { _data = FindDataAsset<ChestLeagueData>("ChestLeagueData"); }

int ChestLeagueCfgData::GetRewardBlueprintAmountByLeague(int leagueLevel, int chestId) const {
    return FindOr(_data->Blueprint, KeyOf(leagueLevel, chestId), 0);
}
IntValueRange ChestLeagueCfgData::GetRewardGoldAmountRangeByLeague(int leagueLevel, int chestId) const {
    return FindOr(_data->Gold, KeyOf(leagueLevel, chestId), {});
}
IntValueRange ChestLeagueCfgData::GetRewardChipAmountRangeByLeague(int leagueLevel, int chestId) const {
    return FindOr(_data->Chip, KeyOf(leagueLevel, chestId), {});
}
IntValueRange ChestLeagueCfgData::GetRewardPartValueRangeByLeague(int leagueLevel, int chestId) const {
    return FindOr(_data->Part, KeyOf(leagueLevel, chestId), {});
}

int ChestLeagueCfgData::GetLeagueLevelByCheckpoint(int checkpoint) const {
    // Both ends belong to a range, and the first match wins. With 1 to 10 in league 1 and 11 to 20
    // in league 2, mission 10 gives 1 and mission 25 gives 0.
    const auto found = std::ranges::find_if(_data->Checkpoint, [=](const CheckpointLeague& range) {
        return range.min <= checkpoint && checkpoint <= range.max;
    });
    return found != _data->Checkpoint.end() ? found->league : 0;
}
