#pragma once

#include "game/config/ConfigTable.h"

/// A weekly period.
struct WeeklyPeriodCfgInfo {
    int id = 0;
    int offset = 0;   // seconds from Monday 00:00, by the player's clock
    int sustain = 0;  // in seconds

    /// Reads a row. {"id": 1, "from": {"days": 0, "hours": 10, "minutes": 0}, "sustain": 14} is open on
    /// Mondays from ten on.
    void Read(const ConfigRow& row);
};
