#pragma once

#include "game/operations/pages/ActivityTargetsPage.h"

/// The rewards for logging in during a festival.
class Activity_FestivalLogin : public ActivityTargetsPage {
protected:
    void Refresh() override;
    void RefreshState() override;
    void OnTapTarget(int index) override;
};
