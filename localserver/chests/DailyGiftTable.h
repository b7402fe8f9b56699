#pragma once

#include "game/config/DataMgrSingleton.h"

/// The free gifts of a day: those in freeChestCfgData.json.
class DailyGiftTable : public DataMgrSingleton<DailyGiftTable> {
public:
    /// The gifts of the highest stage that a player of this level has reached, such as "gold:130".
    std::vector<engine::Text> GiftsFor(int level) const;

    void LoadConfig() override;

private:
    std::map<int, std::vector<engine::Text>> _gifts;  // keys are levels
};
