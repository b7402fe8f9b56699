#pragma once

#include <vector>

#include "game/common/TimePeriod.h"
#include "game/config/ICfgData.h"

/// The times of the free gifts: freeChestCfgData.json.
class FreeChestCfgData : public ICfgData {
public:
    /// The periods of each week, in their order.
    const std::vector<TimePeriod>& GetAllPeriod() const { return allPeriod; }
    /// Seconds from one gift to the next.
    int Interval() const { return interval; }
    int Score() const { return _score; }
    /// The seconds until the next period begins. `sinceWeekStart` is in seconds, too. For scripts.
    double TimeToNextNearestPeriod(double sinceWeekStart) const;

    void LoadConfig() override;

private:
    std::vector<TimePeriod> allPeriod;
    int interval = 0;
    int _score = 0;
};
