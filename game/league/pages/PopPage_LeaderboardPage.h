#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// The leagues, and the best players of all.
class PopPage_LeaderboardPage : public PopTabsPage {
protected:
    void OnCreate() override;
};
