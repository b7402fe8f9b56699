/*
 * Reads the weekly periods of the free chests and tells how long it is until the next one opens.
 * Periods are kept as seconds from the start of the week and sorted by their opening, and the
 * search relies on that order.
 */
#include "game/chests/FreeChestCfgData.h"

#include <algorithm>
#include <cmath>

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"
#include "game/player/TimeManager.h"

using namespace engine;

namespace {

constexpr int Never = 99999;
constexpr double Week = 7 * 86400;

/// Reads a period such as {"from": {"d": 0, "h": 8, "m": 0}, "sustain": {"d": 0, "h": 12, "m": 0}}
TimePeriod ReadPeriod(const ConfigRow& row) {
    TimePeriod period;
    int length = 0;
    row.ForEachRow([&](const ConfigRow& time) {
        (time.Name() == "from" ? period.openOffset : length) =
            TimeManager::CalcTotalSeconds(time.Read<int>("d"), time.Read<int>("h"), time.Read<int>("m"));
    });
    // The sum waits until the loop is over, so the entries may come in either order. Opening at 8
    // hours with a length of 12 gives 28800 and 72000.
    period.closeOffset = period.openOffset + length;
    return period;
}

}  // namespace

void FreeChestCfgData::LoadConfig() {
    const ConfigTable table("freeChestCfgData");
    std::vector<TimePeriod> periods;
    table.ForEachRow("period", [&](const ConfigRow& row) { periods.push_back(ReadPeriod(row)); });
    std::ranges::stable_sort(periods, {}, &TimePeriod::openOffset);
    allPeriod = std::move(periods);
    interval = DataUtil::TryGetInt(table.Root(), "interval", Never);
    _score = DataUtil::TryGetInt(table.Root(), "score", 0);
}

double FreeChestCfgData::TimeToNextNearestPeriod(double sinceWeekStart) const {
    for (const TimePeriod& period : allPeriod)
        if (period.openOffset > sinceWeekStart) return period.openOffset - sinceWeekStart;
    // No opening is left this week, so the rest of the week and the first opening of the next one
    // are added: 4800 seconds before the end, with the first opening at 28800, the result is
    // 33600.
    return Week - std::fmod(sinceWeekStart, Week) + (allPeriod.empty() ? 0 : allPeriod[0].openOffset);
}
