#pragma once

#include "game/operations/PeriodCfgData.h"

/// The festivals, each with the days on which the operations page announces it.
class FestivalOverviewCfgData : public PeriodCfgData<BasicActivityCfgPeriod> {
protected:
    const char* GetConfigFileName() const override { return "festivalOverview"; }
};
