#pragma once

#include "engine/data/DateTime.h"
#include "game/activities/WeeklyPeriodCfgInfo.h"

/// Reckons whether something that takes place every week is open, by the player's clock
/// (TimeManager::ClientTrustyNowTime).
class CfgDataHelper {
public:
    /// Whether a weekly period is open; its last second counts. `restTime` becomes the seconds until it
    /// closes, or until it opens next.
    static bool CalcWeeklyPeriodStatus(const engine::DateTime& now, int openOffsetSeconds, int sustainSeconds,
                                       int& restTime);
    /// The index of the first period that is open, or -1 when all are closed. `restTime` becomes the seconds
    /// until that changes.
    static int CalcOpenStatus(const std::vector<WeeklyPeriodCfgInfo>& periodList, const engine::DateTime& now,
                              int& restTime);
};
