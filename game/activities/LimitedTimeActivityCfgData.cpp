/*
 * Loads the periods of each game mode and finds the one that matters at a given time.
 * CalcPeriodStatus prefers an open period and otherwise picks the next to begin, while GetPeriod
 * looks up a period whose id a record has kept. LoadConfig has to run first; until then each mode
 * simply has no periods.
 */
#include "game/activities/LimitedTimeActivityCfgData.h"

#include <algorithm>
#include <ranges>

using namespace engine;

void ActModePeriodItem::Read(const ConfigRow& row) {
    BasicActivityCfgPeriod::Read(row);
    id = row.Read<int>("id");
    // The start is needed here, so the base has to read its part first. A start on December 4 at
    // 10:00 with 48 hours gives December 2 at 10:00.
    noticeTime = startTime.AddHours(-row.Read<float>("p"));
}

const std::vector<ActModePeriodItem>& LimitedTimeActivityCfgData::PeriodsOf(GameMode mode) const {
    // It is static because a reference to it is returned.
    static const std::vector<ActModePeriodItem> none;
    const auto periods = _periodDataDic.find(mode);
    return periods != _periodDataDic.end() ? periods->second : none;
}

PeriodStatus LimitedTimeActivityCfgData::CalcPeriodStatus(const DateTime& time, GameMode mode, int& periodId,
                                                          double& timeTo) const {
    periodId = -1;
    timeTo = -1;
    auto status = PeriodStatus::Empty;
    // Going backwards makes the later row win when two open periods overlap.
    for (const ActModePeriodItem& period : std::views::reverse(PeriodsOf(mode))) {
        const double wait = (period.startTime - time).TotalSeconds();
        if (wait <= 0 && time < period.endTime) {
            periodId = period.id;
            timeTo = (period.endTime - time).TotalSeconds();
            return PeriodStatus::Active;
        }
        // Skips periods that are over and keeps the shortest wait: 18000 seconds gives way to
        // 7200, but not the reverse. A negative timeTo means that none has been found yet.
        if (wait <= 0 || (timeTo >= 0 && wait >= timeTo)) continue;
        periodId = period.id;
        timeTo = wait;
        if (period.noticeTime < time) status = PeriodStatus::AdvanceNotice;
    }
    return status;
}

// The pointer leads into the loaded table, so it must not be kept across another LoadConfig.
const ActModePeriodItem* LimitedTimeActivityCfgData::GetPeriod(GameMode mode, int periodId) const {
    const auto& periods = PeriodsOf(mode);
    const auto period = std::ranges::find(periods, periodId, &ActModePeriodItem::id);
    return period != periods.end() ? &*period : nullptr;
}

bool LimitedTimeActivityCfgData::IsGameModeActive(GameMode mode, int periodId, const DateTime& time) const {
    const ActModePeriodItem* period = GetPeriod(mode, periodId);
    return period && period->IsOpen(time);
}

void LimitedTimeActivityCfgData::LoadConfig() {
    const ConfigTable table("limitedTimeActPeriod");
    _periodDataDic.clear();
    table.ForEachRow([&](const ConfigRow& row) {
        GameMode mode{};
        if (!FromText(TypeOf<GameMode>(), &mode, row.Name())) row.Fail("", "no game mode");
        table.ForEachRow(row.Name(), [&](const ConfigRow& item) {
            ActModePeriodItem period;
            period.Read(item);
            _periodDataDic[mode].push_back(period);
        });
    });
}
