/*
 * Loads the reward hours of a day and finds a period by the time or by its id. Both searches give
 * the first match, or null.
 */
#include "game/operations/DailyPeriodRwdCfgData.h"

#include <algorithm>

#include "game/config/ConfigTable.h"

using namespace engine;

const DailyPeriodRwdCfgItem* DailyPeriodRwdCfgData::GetActivePeriod(const DateTime& now) const {
    const float seconds = SecondsOfDay(now);
    const auto found = std::ranges::find_if(allItems, [&](const DailyPeriodRwdCfgItem& period) {
        return period.startOffset < seconds && seconds < period.EndOffset();
    });
    return found != allItems.end() ? &*found : nullptr;
}

const DailyPeriodRwdCfgItem* DailyPeriodRwdCfgData::GetPeriod(int id) const {
    const auto found = std::ranges::find(allItems, id, &DailyPeriodRwdCfgItem::id);
    return found != allItems.end() ? &*found : nullptr;
}

void DailyPeriodRwdCfgData::LoadConfig() {
    constexpr int MostPeriods = 31;  // the rewards that were taken are bits of a number
    // Takes the place of the old list after the last row, so that loading again doesn't add to it.
    std::vector<DailyPeriodRwdCfgItem> periods;
    ConfigTable("dailyPeriodRwd").ForEachRow([&](const ConfigRow& row) {
        const int id = row.Read<int>("id");
        // Skips the row before its other values are read.
        if (id < 0) return;  // switched off
        if (id >= MostPeriods) row.Fail("id", "too high");
        // Hours become seconds: 12 and 2 give 43200 and 7200, so the period ends at 50400.
        periods.push_back({.id = id,
                           .startOffset = row.Read<float>("s") * 3600,
                           .sustain = row.Read<float>("h") * 3600,
                           .reward = row.Read<Text>("rwd")});
    });
    allItems = std::move(periods);
}
