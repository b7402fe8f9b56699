/*
 * Places weekly periods in the week of the given time and reckons the seconds until they open or
 * close.
 */
#include "game/activities/CfgDataHelper.h"

#include "game/player/TimeManager.h"

using namespace engine;

bool CfgDataHelper::CalcWeeklyPeriodStatus(const DateTime& now, int openOffsetSeconds, int sustainSeconds,
                                           int& restTime) {
    const DateTime opening = TimeManager::GetWeekFirstDay(now).AddSeconds(openOffsetSeconds);
    const DateTime closing = opening.AddSeconds(sustainSeconds);
    const bool isOpen = opening <= now && now <= closing;
    // With offset 86400 and sustain 7200, a time 97200 seconds into the week is past the closing
    // at 93600. The next opening is at 691200, so restTime becomes 594000.
    const DateTime change = isOpen ? closing : now < opening ? opening : opening.AddDays(7);
    restTime = static_cast<int>((change - now).TotalSeconds());
    return isOpen;
}

int CfgDataHelper::CalcOpenStatus(const std::vector<WeeklyPeriodCfgInfo>& periodList, const DateTime& now,
                                  int& restTime) {
    // Remains the result when the list is empty. Otherwise the earliest opening replaces it,
    // unless an open period returns first with its own closing time.
    int soonest = std::numeric_limits<int>::max();
    for (const WeeklyPeriodCfgInfo& period : periodList) {
        if (CalcWeeklyPeriodStatus(now, period.offset, period.sustain, restTime)) return period.id;
        soonest = std::min(soonest, restTime);
    }
    restTime = soonest;
    return -1;
}
