#pragma once

#include "game/ui/widgets/PopTabsPage.h"

/// The page with the tabs for all leagues and for the best players.
class PopPage_LeaderboardPage : public PopTabsPage {
protected:
    void OnCreate() override;
};
