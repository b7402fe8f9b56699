/*
 * Fills a popup with a fixed title when it is created, and with the current team's emblem and name
 * whenever it is brought in.
 */
#include "game/social/pages/PopPage_AlreadyInTeam.h"

#include "game/common/LanguageManager.h"
#include "game/player/ProfileMgr.h"
#include "game/social/TeamProfile.h"

void PopPage_AlreadyInTeam::OnCreate() { Title = LanguageManager::GetValue("ClickTeamTitle"); }

void PopPage_AlreadyInTeam::OnBringIn() {
    TeamAvatar = ProfileMgr::TeamProfile().TeamAvatar;
    TeamName = ProfileMgr::TeamProfile().TeamName;
}
