#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// A range of numbers that includes both ends.
struct IntValueRange {
    int min = 0;
    int max = 0;
    friend bool operator==(const IntValueRange&, const IntValueRange&) = default;
};

/// The league to which the chests of some missions belong.
struct CheckpointLeague {
    int min = 0;
    int max = 0;
    int league = 0;
};

/// How much is in chests of each league: ChestLeagueData.asset. Keys are the league and the chest's id:
/// "3_22".
class ChestLeagueData : public engine::Asset {
public:
    using Ranges = engine::OrderedMap<engine::Text, IntValueRange>;

    std::vector<CheckpointLeague> Checkpoint;
    Ranges Gold;
    StringIntDictionary Blueprint;
    Ranges Chip;
    Ranges Part;
};

/// Knows how much is in a chest: the higher its league, the more.
class ChestLeagueCfgData : public ICfgData {
public:
    // These are 0 or empty for a chest that the league lacks.
    int GetRewardBlueprintAmountByLeague(int leagueLevel, int chestId) const;
    IntValueRange GetRewardGoldAmountRangeByLeague(int leagueLevel, int chestId) const;
    IntValueRange GetRewardChipAmountRangeByLeague(int leagueLevel, int chestId) const;
    IntValueRange GetRewardPartValueRangeByLeague(int leagueLevel, int chestId) const;

    /// The league of the chest for a mission on the map; 0 when there is none.
    int GetLeagueLevelByCheckpoint(int checkpoint) const;

    void LoadConfig() override;

private:
    engine::Ref<ChestLeagueData> _data;
};
