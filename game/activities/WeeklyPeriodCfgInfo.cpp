/*
 * Turns a row of the period table into seconds, both for the start within the week and for the
 * length.
 */
#include "game/activities/WeeklyPeriodCfgInfo.h"

#include <cmath>

#include "engine/data/Numbers.h"
#include "game/player/TimeManager.h"

using namespace engine;

void WeeklyPeriodCfgInfo::Read(const ConfigRow& row) {
    const auto from = [&row](std::string_view unit) {
        // Each unit has to be written out, even a zero: unlike id and sustain, it has no default.
        const auto number = ReadNumber<int>(row.Value()["from"][unit].ToText());
        if (!number) row.Fail("from", "has no whole number of " + std::string(unit));
        return *number;
    };
    id = row.Read<int>("id", 0);
    offset = TimeManager::CalcTotalSeconds(from("days"), from("hours"), from("minutes"));
    // The table gives hours, which may be fractions: 1.5 becomes 5400. A part of a second counts
    // as a whole one.
    sustain = static_cast<int>(std::ceil(row.Read<float>("sustain", 0) * 60 * 60));
}
