#pragma once

#include "engine/data/DateTime.h"
#include "game/activities/WeeklyPeriodCfgInfo.h"

/// Whether something that takes place every week is open. The clock is the player's
/// (TimeManager::ClientTrustyNowTime).
class CfgDataHelper {
public:
    /// Also in the second in which it closes. The rest is the time until then, else until the next opening.
    static bool CalcWeeklyPeriodStatus(const engine::DateTime& now, int openOffsetSeconds, int sustainSeconds,
                                       int& restTime);
    /// The number of the first period that is open, else -1 and the time until the soonest opening.
    static int CalcOpenStatus(const std::vector<WeeklyPeriodCfgInfo>& periodList, const engine::DateTime& now,
                              int& restTime);
};
