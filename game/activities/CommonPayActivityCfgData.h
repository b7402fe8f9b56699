#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/DateTime.h"
#include "game/activities/WeeklyPeriodCfgInfo.h"
#include "game/config/ActMode.h"
#include "game/config/ICfgData.h"

/// The hours of each week in which the cups are open: commonPayActPeriod.json.
class CommonPayActivityCfgData : public ICfgData {
public:
    /// The first cup that is open, and for how many seconds.
    ActMode GetActiveActMode(const engine::DateTime& now, int& restTime) const;
    bool IsActModeActive(ActMode mode, const engine::DateTime& now) const;
    /// The seconds since the cup closed last; -1 for one that never takes place.
    int SecondsAfterPeriodFinish(ActMode mode, const engine::DateTime& now) const;
    /// None for a cup that never takes place.
    const WeeklyPeriodCfgInfo* GetPeriod(ActMode mode) const;

    void LoadConfig() override;

private:
    engine::OrderedMap<ActMode, WeeklyPeriodCfgInfo> _periodDic;
};
