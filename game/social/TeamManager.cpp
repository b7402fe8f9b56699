#include "game/social/TeamManager.h"

#include "game/common/LanguageManager.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void TeamManager::ShowMyTeam() {
    const UserProfile& player = *UserProfile::Inst();
    if (player.InTeam())
        PageMgr::ShowPopTabPage("PopPage_Team", "Team_MyTeamInfo", {{"TeamId", player.TeamId}});
}

void TeamManager::LeftTeamSuccess() { PageMgr::ShowPopTabPage("PopPage_Team", "Team_Create"); }

void TeamManager::DismissTeamSuccess() {
    UserProfile::Inst()->TeamId = 0;
    LeftTeamSuccess();
}

void TeamManager::ReceiveTeamGiftSuccess(const Json& gift) {
    if (gift.Contains("TeamGiftNum"))
        TipsMar::Create(LanguageManager::GetValue("ReceiveTeamGiftSuccess", gift["TeamGiftNum"].ToText()));
}

void TeamManager::ReceiveTeamGiftFailed(const Json& gift) {
    const Text state = gift["State"].ToText();
    if (state == "1" || state == "2") TipsMar::Create("ReceiveTeamGiftFailed_" + state);
}
