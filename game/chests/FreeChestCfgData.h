#pragma once

#include <vector>

#include "game/common/TimePeriod.h"
#include "game/config/ICfgData.h"

/// When there are free gifts: freeChestCfgData.json.
class FreeChestCfgData : public ICfgData {
public:
    /// Each week, in their order.
    const std::vector<TimePeriod>& GetAllPeriod() const { return allPeriod; }
    /// Seconds from one gift to the next.
    int Interval() const { return interval; }
    int Score() const { return _score; }
    /// Seconds until gifts begin again, from so many after the beginning of the week.
    double TimeToNextNearestPeriod(double sinceWeekStart) const;

    void LoadConfig() override;

private:
    std::vector<TimePeriod> allPeriod;
    int interval = 0;
    int _score = 0;
};
