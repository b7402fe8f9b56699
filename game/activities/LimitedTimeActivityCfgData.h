#pragma once

#include <map>

#include "game/activities/BasicActivityCfgPeriod.h"
#include "game/config/GameMode.h"
#include "game/config/ICfgData.h"

enum class PeriodStatus { Empty, AdvanceNotice, Active };

/// A number of days on which a mode is open.
struct ActModePeriodItem : BasicActivityCfgPeriod {
    engine::DateTime noticeTime;  // when the announcement begins

    void Read(const ConfigRow& row);
};

/// The battle events that are open on certain days: {"id": 1, "s": "2026-12-04 10:00", "h": 62, "p": 48}
/// lasts 62 hours and is announced 48 hours before.
class LimitedTimeActivityCfgData : public ICfgData {
public:
    /// Sets `periodId` to the open period, or otherwise to the next one (-1 when there is none), and `timeTo`
    /// to the seconds until it ends or begins.
    PeriodStatus CalcPeriodStatus(const engine::DateTime& time, GameMode mode, int& periodId,
                                  double& timeTo) const;
    /// None for a period that the table lacks.
    const ActModePeriodItem* GetPeriod(GameMode mode, int periodId) const;
    bool IsGameModeActive(GameMode mode, int periodId, const engine::DateTime& time) const;  // for scripts

    void LoadConfig() override;

private:
    const std::vector<ActModePeriodItem>& PeriodsOf(GameMode mode) const;

    std::map<GameMode, std::vector<ActModePeriodItem>> _periodDataDic;
};
