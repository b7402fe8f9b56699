/*
 * Copies a team's data into its row and, on a tap, asks TeamInfoPool to show that team.
 */
#include "game/social/pages/TeamItemContext.h"

#include "game/display/LocalizeUtils.h"
#include "game/social/TeamInfoPool.h"

void TeamItemContext::Show(const TeamProfile& team, AbstractPage* page) {
    Page = page;
    teamId = team.id;
    TeamName = team.TeamName;
    TeamPoint = team.TeamPoint;
    TeamAvatar = team.TeamAvatar;
    TeamMemberCount = engine::Format("{0}/{1}", team.TeamMemberCount, team.TeamCount);
    TeamType = LocalizeUtils::GetTeamType(static_cast<int>(team.TeamType));
    Active = true;
}

// Passes on the name of the page around the list, not of the list's own page. Show must have set
// Page before.
void TeamItemContext::Click() { TeamInfoPool::Inst()->ShowTeamInfo(teamId, Page->ParentPage()->PageName()); }
