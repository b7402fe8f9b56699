#pragma once

#include "game/config/ConfigTable.h"

/// When something is open in each week.
struct WeeklyPeriodCfgInfo {
    int id = 0;
    int offset = 0;   // seconds from Monday 00:00 on the player's clocks
    int sustain = 0;  // seconds

    /// {"id": 1, "from": {"days": 0, "hours": 10, "minutes": 0}, "sustain": 14} is open on Mondays from ten
    /// on.
    void Read(const ConfigRow& row);
};
