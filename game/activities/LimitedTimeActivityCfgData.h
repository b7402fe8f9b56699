#pragma once

#include "engine/data/DateTime.h"
#include "game/battle/missions/GameMode.h"
#include "game/config/ICfgData.h"

enum class PeriodStatus { Empty, AdvanceNotice, Active };

/// When the battle events that are open on certain days take place. None does yet.
class LimitedTimeActivityCfgData : public ICfgData {
public:
    /// Names the open period, else the next one, and how many seconds until it ends or begins.
    PeriodStatus CalcPeriodStatus(const engine::DateTime& time, GameMode mode, int& periodId,
                                  double& timeTo) const {
        return PeriodStatus::Empty;
    }
    void LoadConfig() override {}
};
