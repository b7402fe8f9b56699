#include "game/league/pages/PopPage_LeaderboardPage.h"

#include "game/common/LanguageManager.h"

/// Teams have none yet.
void PopPage_LeaderboardPage::OnCreate() {
    CloseVisible = true;
    SetTapPages("Leaderboard_MyRank", "Leaderboard_TopPlayers", "");
    BtnText1 = LanguageManager::GetValue("Season_Title");
    BtnText2 = LanguageManager::GetValue("TopPlayers_Title");
}
