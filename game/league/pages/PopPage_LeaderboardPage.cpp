#include "game/league/pages/PopPage_LeaderboardPage.h"

#include "game/common/LanguageManager.h"

/// There is no ranking of teams yet, so that tab is left out.
void PopPage_LeaderboardPage::OnCreate() {
    CloseVisible = true;
    SetTapPages("Leaderboard_MyRank", "Leaderboard_TopPlayers", "");
    BtnText1 = LanguageManager::GetValue("Season_Title");
    BtnText2 = LanguageManager::GetValue("TopPlayers_Title");
}
