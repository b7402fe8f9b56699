#pragma once

#include <map>

#include "game/activities/BasicActivityCfgPeriod.h"
#include "game/config/GameMode.h"
#include "game/config/ICfgData.h"

enum class PeriodStatus { Empty, AdvanceNotice, Active };

/// Some days on which a mode is open.
struct ActModePeriodItem : BasicActivityCfgPeriod {
    engine::DateTime noticeTime;  // from when on it is announced

    void Read(const ConfigRow& row);
};

/// When the battle events that are open on certain days take place. To go on with them, add lines to
/// limitedTimeActPeriod.json: the next number of the mode, the date, and how many hours it
/// lasts and is announced before.
class LimitedTimeActivityCfgData : public ICfgData {
public:
    /// Names the open period, else the next one, and how many seconds until it ends or begins; -1 when there
    /// is none.
    PeriodStatus CalcPeriodStatus(const engine::DateTime& time, GameMode mode, int& periodId,
                                  double& timeTo) const;
    /// None for an unknown one.
    const ActModePeriodItem* GetPeriod(GameMode mode, int periodId) const;
    bool IsGameModeActive(GameMode mode, int periodId, const engine::DateTime& time) const;

    void LoadConfig() override;

private:
    const std::vector<ActModePeriodItem>& PeriodsOf(GameMode mode) const;

    std::map<GameMode, std::vector<ActModePeriodItem>> _periodDataDic;
};
