#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows how a season ended for the player, and gives him its chest. The chests of several seasons come one
/// after the other.
class PopPage_SeasonChest : public AbstractPage {
public:
    UIBinding::Property<engine::Text> LeagueName;
    UIBinding::Property<engine::Text> LeagueIcon;
    UIBinding::Property<engine::Text> LeagueLevelName;
    UIBinding::IntProperty BestMedal;
    UIBinding::IntProperty ResetMedal;  // the medals with which he begins the new season

    void OnTapReceive();

protected:
    void OnBringIn() override;
};
