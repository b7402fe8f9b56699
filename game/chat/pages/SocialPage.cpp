/*
 * Switches between the tabs of the social page and guards the ways in and out. Bringing it in
 * turns the hangar's camera off and drops the room connection, and dismissing it turns the camera
 * back on. Tab changes go through one method that replaces the team tab for players without a
 * team, and profile messages lead back to it when membership changes.
 */
#include "game/chat/pages/SocialPage.h"

#include "game/battle/net/RoomClient.h"
#include "game/chat/pages/ChatBubble.h"
#include "game/common/MessengerName.h"
#include "game/config/GameFuncMgr.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/FuncLockPage.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using Photon::RoomClient;

namespace {

// Indexed by SocialPage::Tab, so the order must match that enum.
constexpr const char* TabPages[] = {"Social_NoTeam", "Social_Team", "Social_Global"};

}  // namespace

void SocialPage::OnBringIn() {
    if (Han::Exist()) Han::Inst()->Active3DCamera(false);
    RoomClient::Inst()->Disconnect();
    Locked = !GameFuncMgr::IsSocialOpened();
    // A locked page returns before it listens to messages or opens a tab, so no update can replace
    // the lock page.
    if (Locked) {
        ShowTabPage("LockPage", PageMgr::ParamOf<FuncLockPage>("Social"));
        return;
    }
    Listen(MessengerName::MSG_UserProfileUpdate, &SocialPage::Refresh);
    Listen(MessengerName::MSG_TeamProfileUpdate, &SocialPage::Refresh);
    Listen(MessengerName::MSG_ShowChatBubble, &SocialPage::ShowChatBubble);
    LocalUserProfile::Inst()->SetIsCheckedTeamChatPage(true);
    OnTapBtn(Team);
}

void SocialPage::OnDismiss() {
    if (Han::Exist()) Han::Inst()->Active3DCamera(true);
}

/// The player has joined a team or left it.
void SocialPage::Refresh() {
    const bool isInTeam = UserProfile::Inst()->InTeam();
    if (ActiveIndex == Team && !isInTeam) TipsMar::Create("OutOfTeam");
    // Acts only when the open tab no longer fits: NoTeam after joining, Team after leaving. The
    // global chat stays open in both cases, and OnTapBtn picks the right one of the two.
    if (ActiveIndex == (isInTeam ? NoTeam : Team)) OnTapBtn(Team);
}

void SocialPage::OnTapBtn(int tab) {
    ActiveIndex = tab == Team && !UserProfile::Inst()->InTeam() ? NoTeam : tab;
    ShowTabPage(TabPages[ActiveIndex]);
}

void SocialPage::OnTapReturn() {
    const Photon::ClientState room = RoomClient::Inst()->State();
    // Any other state means that the connection to a room is in use or changing, so the player is
    // kept on this page.
    if (room != Photon::ClientState::Created && room != Photon::ClientState::Disconnected) {
        OnTapBtn(Team);  // there he can leave it
        return TipsMar::Create("LeaveFriendlyBattleFirst", UIDataUtils::RED_TXT_COLOR);
    }
    PageMgr::ShowBasePage("MainPage");
}

void SocialPage::ShowChatBubble(Vector3 position, Text alias, int id, int teamId, bool isGlobal) {
    PageMgr::ShowPopPage<ChatBubble>(position, alias, id, teamId, isGlobal);
}
