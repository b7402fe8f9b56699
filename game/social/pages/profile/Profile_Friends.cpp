/*
 * Connects the player's Facebook account and ranks him among his friends there. A successful
 * connection leads from OnConnected to a request for the leaderboard, whose answer comes back as a
 * message to ShowFriends. A tap on a row also goes through a message, which ShowProfile turns into
 * the player's profile.
 */
#include "game/social/pages/profile/Profile_Friends.h"

#include "game/common/MessengerName.h"
#include "game/display/UIDataUtils.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/PlayerProfilePool.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/player/platform/FBHelper.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

void UGUILeaderboardModel::Click() {
    // The player's own row does nothing when tapped.
    if (!UserProfile::Inst()->IsMe(id))
        Messenger::Broadcast(MessengerName::MSG_ShowChatPopupButtonPanel, Vector3(), id, teamId,
                             UserAlias.Value, false);
}

void Profile_Friends::OnBringIn() {
    Listen(MessengerName::MSG_UpdateLeaderboardFriend, &Profile_Friends::ShowFriends);
    Listen(MessengerName::MSG_ShowChatPopupButtonPanel, &Profile_Friends::ShowProfile);
    IsConnected = ProfileMgr::LocalUserProfile().FBConnected();
    // A connection remembered from before is made anew at each opening, since the friends' ids
    // come only with its answer.
    if (IsConnected) ConnectFB();
}

void Profile_Friends::ConnectFB() { FBHelper::ConnectFB({this, &Profile_Friends::OnConnected}); }

void Profile_Friends::OnConnected(bool success, const Text& friends) {
    if (!success) return TipsMar::Create("FriendsAway", UIDataUtils::RED_TXT_COLOR);
    ProfileMgr::LocalUserProfile().SetFBConnected(true);
    // This must be set before the leaderboard arrives, because ShowFriends drops any list while it
    // is false.
    IsConnected = true;
    Client::RequestWithoutMask("BindFaceBook", {FBHelper::UserId()});
    // The player's own id leads the list, so he is asked for along with his friends.
    std::vector<Text> ids{std::to_string(UserProfile::Inst()->id)};
    const Json answer = Json::Parse(friends).value_or(nullptr);
    for (const Json& one : answer["data"].Items()) ids.push_back(one["id"].ToText());
    LeaderboardManager::Inst()->GetFriendsLeaderboard(ids);
}

void Profile_Friends::DisconnectFB() {
    ProfileMgr::LocalUserProfile().SetFBConnected(false);
    IsConnected = false;
    FriendsList.KeepFirst(0);
    FBHelper::DisconnectFB();
    Client::RequestWithoutMask("UnBindFaceBook");
}

// The unnamed parameters are there to match the message's signature; only the id is needed.
void Profile_Friends::ShowProfile(Vector3, int id, int, Text, bool) {
    PlayerProfilePool::Inst()->ShowPlayerInfo(id, "PopPage_Profile");
}

void Profile_Friends::ShowFriends(const Leaderboards& friends) {
    // An answer that arrives after DisconnectFB would otherwise fill the emptied list again.
    if (!IsConnected) return;
    FriendsList.Fill(friends, [](auto& row, const Leaderboard& one) { row.Show(one, row.PositionIndex); });
}
