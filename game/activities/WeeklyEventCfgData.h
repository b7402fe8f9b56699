#pragma once

#include "game/activities/WeeklyPeriodCfgInfo.h"
#include "game/config/ICfgData.h"

/// The hours of each week in which an event against an enemy officer is open, and the number of its stages.
class WeeklyEventCfgData : public ICfgData {
public:
    /// The number of the open period, or -1 when there is none. `restTime` becomes the seconds until that
    /// changes.
    int CalcOpenStatus(const engine::DateTime& now, int& restTime) const;
    int MaxStage() const { return _maxStage; }
    /// None for a period that the table lacks.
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
