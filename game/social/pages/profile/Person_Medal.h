#pragma once

#include "game/player/PlayerProfile.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// The medals of a player's best season, and his trophies, which stay.
class Person_Medal : public AbstractPage {
public:
    struct Params {
        engine::Ref<PlayerProfile> profile;
    };

    UIBinding::IntProperty GeneralMedal;
    UIBinding::IntProperty BestMedal;
    UIBinding::Property<engine::Text> BestLeagueIcon;
    UIBinding::Property<engine::Text> BestLeagueName;

    void OnTapInfo();

protected:
    void OnRefresh() override;
};
