#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// The page with the tabs for all leagues, for the best players and the best teams.
class PopPage_LeaderboardPage : public PopTabsPage {
protected:
    void OnCreate() override;
};
