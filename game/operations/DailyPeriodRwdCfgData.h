#pragma once

#include <vector>

#include "engine/data/DateTime.h"
#include "game/config/ICfgData.h"

/// Some hours of each day in which there is a reward. Offsets are seconds after midnight.
struct DailyPeriodRwdCfgItem {
    int id = 0;
    float startOffset = 0;
    float sustain = 0;
    engine::Text reward = "";

    float EndOffset() const { return startOffset + sustain; }
};

class DailyPeriodRwdCfgData : public ICfgData {
public:
    /// The one that is open now, or none. Its first and last moment don't count.
    const DailyPeriodRwdCfgItem* GetActivePeriod(const engine::DateTime& now) const;
    /// None when there is no such period.
    const DailyPeriodRwdCfgItem* GetPeriod(int id) const;
    const std::vector<DailyPeriodRwdCfgItem>& GetAllPeriod() const { return allItems; }

    /// {"id": 0, "s": 12, "h": 2, "rwd": "R-JB:300"} is from 12 to 14 o'clock.
    void LoadConfig() override;

    static float SecondsOfDay(const engine::DateTime& time) {
        return static_cast<float>((time - time.Date()).TotalSeconds());
    }

private:
    std::vector<DailyPeriodRwdCfgItem> allItems;
};
