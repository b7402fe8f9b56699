#pragma once

#include "engine/data/DateTime.h"
#include "game/config/ConfigTable.h"

/// When an activity is open that takes place once. Tables derive their rows from it.
struct BasicActivityCfgPeriod {
    int id = 0;
    engine::Text tag = "";  // the keys of its texts end in it
    engine::DateTime startTime;
    engine::DateTime endTime;

    /// {"id": 1, "tag": "Spring", "s": "2027-03-20 10:00", "h": 72} is open for three days, on the player's
    /// clocks.
    void Read(const ConfigRow& row);
    /// Neither in its very first nor in its very last moment.
    bool IsOpen(const engine::DateTime& now) const { return startTime < now && now < endTime; }
};
