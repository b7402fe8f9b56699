#pragma once

#include "engine/data/DateTime.h"
#include "game/config/ICfgData.h"

/// In which hours of each week an event is open. None is yet.
class WeeklyEventCfgData : public ICfgData {
public:
    /// The number of the open period, -1 when there is none; and how many seconds until that changes.
    int CalcOpenStatus(const engine::DateTime& now, int& restTime) const { return -1; }
    void LoadConfig() override {}
};

class ColSatoCfgData : public WeeklyEventCfgData {};
class LtGenVictorCfgData : public WeeklyEventCfgData {};
