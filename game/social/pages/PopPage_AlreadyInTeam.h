#pragma once

#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Shows the emblem and the name of the player's team.
class PopPage_AlreadyInTeam : public AbstractPage {
public:
    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::Property<engine::Text> TeamName;

    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;
};
