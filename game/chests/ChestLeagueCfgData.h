#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// Both ends belong to it.
struct IntValueRange {
    int min = 0;
    int max = 0;
    friend bool operator==(const IntValueRange&, const IntValueRange&) = default;
};

/// Which league the chests of some missions belong to.
struct CheckpointLeague {
    int min = 0;
    int max = 0;
    int league = 0;
};

/// ChestLeagueData.asset. The keys of what is in a chest are its league and its id: "3_22".
class ChestLeagueData : public engine::Asset {
public:
    using Ranges = engine::OrderedMap<engine::Text, IntValueRange>;

    std::vector<CheckpointLeague> Checkpoint;
    Ranges Gold;
    StringIntDictionary Blueprint;
    Ranges Chip;
    Ranges Part;
};

/// How much is in a chest: the higher its league, the more.
class ChestLeagueCfgData : public ICfgData {
public:
    // Nothing for a chest that the league lacks.
    int GetRewardBlueprintAmountByLeague(int leagueLevel, int chestId) const;
    IntValueRange GetRewardGoldAmountRangeByLeague(int leagueLevel, int chestId) const;
    IntValueRange GetRewardChipAmountRangeByLeague(int leagueLevel, int chestId) const;
    IntValueRange GetRewardPartValueRangeByLeague(int leagueLevel, int chestId) const;

    /// The league of a mission on the map; 0 for none.
    int GetLeagueLevelByCheckpoint(int checkpoint) const;

    void LoadConfig() override;

private:
    engine::Ref<ChestLeagueData> _data;
};
