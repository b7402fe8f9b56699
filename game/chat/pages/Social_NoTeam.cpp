/*
 * Both buttons open the same pop-up page, each on its own tab.
 */
#include "game/chat/pages/Social_NoTeam.h"

#include "game/ui/pages/PageMgr.h"

void Social_NoTeam::OnTapCreate() { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create"); }
void Social_NoTeam::OnTapSearch() { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Search"); }
