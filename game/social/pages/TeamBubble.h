#pragma once

#include "game/social/TeamMember.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractBubble.h"

/// What the player can do with a member of his team, beside the row that was tapped.
class TeamBubble : public AbstractBubble {
public:
    struct Params {
        int MemberId;
    };

    UIBinding::Property<engine::Text> Alias;
    UIBinding::BoolProperty CanPromote;
    UIBinding::BoolProperty CanDemote;
    UIBinding::BoolProperty CanKickout;

    void ShowTeamPlayerInfo();
    // These ask before they do it.
    void ShowPromoteConfirm();
    void ShowDeomoteConfirm();
    void ShowKickoutConfirm();

protected:
    void OnRefreshInFact() override;

private:
    void AskForTitle(const char* title, const char* question, TeamTitleEnum newTitle);

    int id = 0;
    TeamTitleEnum _title = TeamTitleEnum::TITLE_NULL;
};
