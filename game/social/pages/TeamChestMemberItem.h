#pragma once

#include "game/ui/binding/ItemContext.h"

class TeamMember;

/// A member of the team, and how many planes he has shot down for its weekly chest.
class TeamChestMemberItem : public UIBinding::ItemContext {
public:
    int userId = 0;

    UIBinding::IntProperty Rank;                 // -1 for who does not take part
    UIBinding::Property<engine::Text> RankIcon;  // for the first three who have any; all others have a text
    UIBinding::Property<engine::Text> RankStr;
    UIBinding::Property<engine::Text> Star;  // his kills
    UIBinding::Property<engine::Text> UserAlias;
    UIBinding::Property<engine::Text> TeamTitle;
    UIBinding::IntProperty Level;
    UIBinding::Property<engine::Text> BKGSprite;

    void ShowFighter(const TeamMember& member, int rank);
    void ShowIdle(const TeamMember& member);

private:
    void Show(const TeamMember& member);
};
