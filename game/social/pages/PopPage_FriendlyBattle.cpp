/*
 * Passes the chosen game mode to TeamManager, which creates the battle, and then closes the popup.
 */
#include "game/social/pages/PopPage_FriendlyBattle.h"

#include "game/common/LanguageManager.h"
#include "game/social/TeamManager.h"

void PopPage_FriendlyBattle::OnCreate() { Title = LanguageManager::GetValue("TeamBattleTitle"); }

void PopPage_FriendlyBattle::Invite(GameMode mode) {
    TeamManager::CreatFriendlyBattle(mode);
    Hide();
}
