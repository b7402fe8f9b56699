#pragma once

#include "game/operations/pages/ActivityTargetsPage.h"

/// Rewards that are there at certain hours of each day.
class Activity_DailyPeriod : public ActivityTargetsPage {
protected:
    void OnBringIn() override;
    void Refresh() override;
    void RefreshState() override;
    void OnTapTarget(int index) override;
};
