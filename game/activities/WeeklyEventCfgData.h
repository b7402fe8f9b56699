#pragma once

#include "game/activities/WeeklyPeriodCfgInfo.h"
#include "game/config/ICfgData.h"

/// In which hours of each week an event against an enemy officer is open, and how many stages it has.
class WeeklyEventCfgData : public ICfgData {
public:
    /// The number of the open period, -1 when there is none; and how many seconds until that changes.
    int CalcOpenStatus(const engine::DateTime& now, int& restTime) const;
    int MaxStage() const { return _maxStage; }
    /// None for an unknown one.
    const WeeklyPeriodCfgInfo* GetPeriod(int periodId) const;

    void LoadConfig() override;

protected:
    virtual const char* GetCfgFileName() const = 0;

private:
    std::vector<WeeklyPeriodCfgInfo> _periodList;
    int _maxStage = 0;
};

class ColSatoCfgData : public WeeklyEventCfgData {
protected:
    const char* GetCfgFileName() const override { return "colSatoPeriod"; }
};

class LtGenVictorCfgData : public WeeklyEventCfgData {
protected:
    const char* GetCfgFileName() const override { return "ltGenVictorPeriod"; }
};
