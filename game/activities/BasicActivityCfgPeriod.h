#pragma once

#include "engine/data/DateTime.h"
#include "game/config/ConfigTable.h"

/// The time in which an activity is open that takes place once. Rows of tables derive from it.
struct BasicActivityCfgPeriod {
    int id = 0;
    engine::Text tag = "";  // the end of its texts' keys
    engine::DateTime startTime;
    engine::DateTime endTime;

    /// Reads a row. {"id": 1, "tag": "Spring", "s": "2027-03-20 10:00", "h": 72} is open for three days, by
    /// the player's clock.
    void Read(const ConfigRow& row);
    /// Whether the activity is open. The first and the last moment don't count.
    bool IsOpen(const engine::DateTime& now) const { return startTime < now && now < endTime; }
};
