/*
 * Keeps one weekly period for each cup and answers whether it is open or how long ago it closed.
 * CfgDataHelper does the reckoning for open periods.
 */
#include "game/activities/CommonPayActivityCfgData.h"

#include <algorithm>

#include "game/activities/CfgDataHelper.h"
#include "game/common/Debugger.h"
#include "game/player/TimeManager.h"

using namespace engine;

ActMode CommonPayActivityCfgData::GetActiveActMode(const DateTime& now, int& restTime) const {
    // Stays 0 without any periods. When all are closed, it ends up as the time until the last one
    // checked opens.
    restTime = 0;
    for (const auto& [mode, period] : _periodDic)
        if (CfgDataHelper::CalcWeeklyPeriodStatus(now, period.offset, period.sustain, restTime)) return mode;
    return ActMode::None;
}

bool CommonPayActivityCfgData::IsActModeActive(ActMode mode, const DateTime& now) const {
    int restTime = 0;
    const WeeklyPeriodCfgInfo* period = GetPeriod(mode);
    return period && CfgDataHelper::CalcWeeklyPeriodStatus(now, period->offset, period->sustain, restTime);
}

int CommonPayActivityCfgData::SecondsAfterPeriodFinish(ActMode mode, const DateTime& now) const {
    constexpr int Week = 7 * 86400;
    const WeeklyPeriodCfgInfo* period = GetPeriod(mode);
    if (!period) return -1;
    const int sinceMonday = static_cast<int>((now - TimeManager::GetWeekFirstDay(now)).TotalSeconds());
    const int end = period->offset + period->sustain;
    // With an end at 150000, the time 160000 gives 10000. At 50000 this week's closing is still
    // ahead, so last week's counts: 504800. The maximum keeps the result from going negative when
    // a period ends beyond the week.
    return sinceMonday > end ? sinceMonday - end : sinceMonday - end + std::max(Week, end);
}

const WeeklyPeriodCfgInfo* CommonPayActivityCfgData::GetPeriod(ActMode mode) const {
    const auto period = _periodDic.find(mode);
    return period != _periodDic.end() ? &period->second : nullptr;
}

void CommonPayActivityCfgData::LoadConfig() {
    const ConfigTable table("commonPayActPeriod");
    _periodDic.clear();
    table.ForEachRow([this](const ConfigRow& row) {
        ActMode mode{};
        // A row with an unknown mode is logged and skipped, and the other rows still load.
        if (!FromText(TypeOf<ActMode>(), &mode, row.Name()))
            return Debugger::LogError("未定义活动模式 => " + Text(row.Name()));
        _periodDic[mode].Read(row);
    });
}
