#pragma once

#include "engine/ui/ScrollView.h"
#include "game/league/pages/PlayerItemContext.h"
#include "game/social/TeamProfile.h"
#include "game/ui/binding/Collection.h"
#include "game/ui/pages/AbstractPage.h"

/// A member's row. A tap shows what the player can do with him, or else his profile.
class TeamMemberItemContext : public PlayerItemContext {
public:
    UIBinding::Property<engine::Text> TeamTitle;  // absent for those who have none above the others

    void Show(const TeamProfile& team, const TeamMember& member, int place);
    void Click() override;

    engine::Text frame;  // the pop-up around the team, in which his profile opens
};

/// Shows a team with its members. The player's own team is the page "Team_MyTeamInfo", any other
/// "Team_OtherTeamInfo".
class Team_TeamInfo : public AbstractPage {
public:
    struct Params {
        int TeamId;
    };

    engine::Ref<engine::ScrollView> scroll;

    UIBinding::Property<engine::Text> TeamName;
    UIBinding::Property<engine::Text> TeamDesc;
    UIBinding::Property<engine::Text> TeamAvatar;
    UIBinding::IntProperty TeamMedal;
    UIBinding::Property<engine::Text> TeamTag;
    UIBinding::IntProperty TeamMemberRequire;  // medals that one needs to join
    UIBinding::Property<engine::Text> JoinType;
    UIBinding::Property<engine::Text> MemberStr;
    UIBinding::BoolProperty CanEdit;
    UIBinding::BoolProperty CanUpgrade;
    UIBinding::BoolProperty JoinVisible;
    UIBinding::BoolProperty CanJoin;
    UIBinding::BoolProperty IsAlone;  // whether he is the only member
    UIBinding::BoolProperty CanLeft;
    UIBinding::Property<engine::Text> TeamJoinTip;  // while the player's request waits for an answer
    UIBinding::Collection<TeamMemberItemContext> MemberList;  // the one with the most medals first

    void Refresh();
    void OnTapJoin();
    void OnTapExit();
    void OnTapUpgrade();
    void OnTapEdit();

protected:
    void OnRefresh() override { Refresh(); }
    void OnBringIn() override;

private:
    void RefreshJoin(const TeamProfile& team);
    void RefreshMember(const TeamProfile& team);

    int _teamId = 0;
    int _refusal = 0;  // why the player can't join, as TeamProfile::CanJoin says it
    int _forbiddenDays = 0;
};
