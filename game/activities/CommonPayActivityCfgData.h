#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/data/DateTime.h"
#include "game/activities/WeeklyPeriodCfgInfo.h"
#include "game/config/ActMode.h"
#include "game/config/ICfgData.h"

/// In which hours of each week the cups are open: commonPayActPeriod.json.
class CommonPayActivityCfgData : public ICfgData {
public:
    /// The first one that is open, and how many seconds it still is.
    ActMode GetActiveActMode(const engine::DateTime& now, int& restTime) const;
    bool IsActModeActive(ActMode mode, const engine::DateTime& now) const;
    /// Since it closed last; -1 for one that never takes place.
    int SecondsAfterPeriodFinish(ActMode mode, const engine::DateTime& now) const;
    /// None for one that never takes place.
    const WeeklyPeriodCfgInfo* GetPeriod(ActMode mode) const;

    void LoadConfig() override;

private:
    engine::OrderedMap<ActMode, WeeklyPeriodCfgInfo> _periodDic;
};
