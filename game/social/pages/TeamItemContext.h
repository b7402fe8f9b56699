#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/ui/pages/AbstractPage.h"

class TeamProfile;

/// A team's row in a list. A tap opens the team's page.
class TeamItemContext : public UIBinding::ItemContext {
public:
    int teamId = 0;
    engine::Ref<AbstractPage> Page;  // the one with the list

    UIBinding::BoolProperty Active;
    UIBinding::Property<engine::Text> TeamName;
    UIBinding::IntProperty TeamPoint;  // the medals of all members
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::Property<engine::Text> TeamMemberCount;
    UIBinding::Property<engine::Text> TeamType;
    UIBinding::Property<engine::Text> BKGSprite;

    void Show(const TeamProfile& team, AbstractPage* page);
    void Click() override;
};
