/*
 * Sets up three tabs; the button texts must keep the order of the page names, as they are matched
 * by position.
 */
#include "game/league/pages/PopPage_LeaderboardPage.h"

#include "game/common/LanguageManager.h"

void PopPage_LeaderboardPage::OnCreate() {
    CloseVisible = true;
    SetTapPages("Leaderboard_MyRank", "Leaderboard_TopPlayers", "Leaderboard_TopTeams");
    BtnText1 = LanguageManager::GetValue("Season_Title");
    BtnText2 = LanguageManager::GetValue("TopPlayers_Title");
    BtnText3 = LanguageManager::GetValue("TopTeams_Title");
}
