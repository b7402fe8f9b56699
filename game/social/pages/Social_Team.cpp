/*
 * Extends the team chat with the state of the team around it: its gift, chest, online members,
 * join requests, donation button and friendly battle. Messages refresh what the server changes,
 * Watch refreshes once a second what depends on time, and Update follows the battle room each
 * frame. Messages of special kinds go into the list as items of fixed height, and the page counts
 * those out of sight and can scroll to the nearest. Much of this needs the player's own member
 * entry, so callers check OwnMember first.
 */
#include "game/social/pages/Social_Team.h"

#include <algorithm>

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/matching/FriendlyRoom.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatManager.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/common/Utility.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Client.h"
#include "game/social/TeamManager.h"
#include "game/social/TeamProfile.h"
#include "game/social/pages/DonationBubble.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

// Heights in the list.
constexpr float ActionHeight = 90, BattleHeight = 210, RequestHeight = 240;

// Reduces the network client's states to the four that the button needs. Whatever is neither idle
// nor joined counts as being on the way.
Social_Team::BattleState StateOfRoom() {
    switch (Photon::RoomClient::Inst()->State()) {
        case Photon::ClientState::Created:
        case Photon::ClientState::Disconnected:
            return Social_Team::NoBattle;
        case Photon::ClientState::Joined:
            return Photon::GameRoomMgr::Inst()->IsRoomFull() ? Social_Team::Full : Social_Team::Waiting;
        default:
            return Social_Team::OnTheWay;
    }
}

}  // namespace

void Social_Team::OnCreate() {
    Social_Chat::OnCreate();
    Scroll->ValueChanged.Add({this, &Social_Team::OnListScroll});
}

void Social_Team::OnBringIn() {
    Social_Chat::OnBringIn();
    // Done once by hand, since the messages below only tell of later changes.
    UpdateTeamInfo();
    Listen(MessengerName::MSG_TeamProfileUpdate, &Social_Team::UpdateTeamInfo);
    Listen(MessengerName::MSG_UpdateTeamMsg, &Social_Team::UpdateMsg);
    Listen(MessengerName::MSG_UpdateOnlineState, &Social_Team::UpdateOnlineState);
    Listen(MessengerName::MSG_ShowDonationBubble, &Social_Team::ShowDonationBubble);
    LocalUserProfile::Inst()->SetCheckedTeamChatPageThisWeek(true);
    StartRoutine(Watch());
}

void Social_Team::Update() {
    Social_Chat::Update();
    FriendlyBattleState = StateOfRoom();
}

Routine Social_Team::Watch() {
    while (true) {
        // Checked on each pass, as the player may leave the team while the page is open;
        // UpdateDonationButton dereferences the member.
        if (TeamManager::OwnMember()) UpdatePerSec();
        co_await RealSeconds(1);
    }
}

void Social_Team::UpdatePerSec() {
    TeamChest->UpdateTeamChest();
    Gift->UpdatePerSec();
    UpdateDonationButton();
    CountRequests();
    const double sinceCheck = Time::SinceStart() - _lastCheckOnlineTime;
    // The time is noted by CheckOnline only when it really asks, so a check that was skipped is
    // tried again a second later.
    if (sinceCheck > CfgDataCollection::GetMiscCfgData().CheckOnlineInterval) CheckOnline();
}

// ---- the team

void Social_Team::UpdateTeamInfo() {
    if (!TeamManager::OwnMember()) return;
    const TeamProfile& team = ProfileMgr::TeamProfile();
    TeamAvatar = team.TeamAvatar;
    TeamName = team.TeamName;
    TeamMedal = team.TeamPoint;
    // Who may not invite sees no number, even if requests are waiting.
    const size_t requests = team.CanInvite(UserProfile::Inst()->id) ? team.PendingList.size() : 0;
    // 11 requests show "10+", 10 show "10", and none leaves the text empty.
    JoinRequests = requests > 10 ? Text("10+") : requests > 0 ? Format("{0}", requests) : "";
    UpdateDonationButton();
    UpdateTeamGift();
    // The last count is applied again because the number of members or places may have changed.
    UpdateOnlineState(_lastOnlineCount);
}

void Social_Team::UpdateTeamGift() {
    const auto& gifts = ProfileMgr::TeamProfile().GetTeamGifts();
    // Set before SetUp, which has the last word: it hides a gift whose time is up. Only the first
    // gift of the list is shown here.
    Gift->Visible = !gifts.empty();
    Gift->GiftCount = static_cast<int>(gifts.size());
    if (!gifts.empty()) Gift->SetUp(gifts.front());
}

void Social_Team::UpdateDonationButton() {
    // Needs the player's member entry; both callers have made sure of it.
    const IDonationRequestProfile& request = *TeamManager::OwnMember()->DonationRequestProfile;
    int reason = 0;
    CanRequestDonation = request.CanRequest(reason);
    const auto wait = static_cast<double>(request.RequestCoolingTime());
    // While he has to wait, the caption is the remaining time, which UpdatePerSec brings up to
    // date.
    DonationButtonText =
        CanRequestDonation ? LanguageManager::GetValue("RequestMsg") : TimeFormatter::FormatTime(wait);
}

void Social_Team::CheckOnline() {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    // With fewer than two members there is nobody else to ask about.
    if (!Common::Utility::InternetReachabe() || team.TeamMemberCount < 2) return;
    _lastCheckOnlineTime = Time::SinceStart();
    Client::RequestWithoutMask("CheckOnline");
}

void Social_Team::UpdateOnlineState(int count) {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    // At least 1, for the player himself, and at most the number of members: 7 reported in a team
    // of 5 becomes 5. The inner max keeps the upper bound from falling below 1, which std::clamp
    // requires.
    _lastOnlineCount = std::clamp(count, 1, std::max(team.TeamMemberCount, 1));
    OnlineStatus =
        LanguageManager::GetValue("OnlineNumber", Format("{0}/{1}", _lastOnlineCount, team.TeamCount));
}

void Social_Team::OnTapMyTeam() { TeamManager::ShowMyTeam(); }
void Social_Team::OnTapJoinRequest() { PageMgr::ShowPopPage("PopPage_JoinTeamRequest"); }

void Social_Team::OnTapFriendlyBattle() {
    // The same button leaves a room that still waits for players. On the way or in a full room, a
    // tap does nothing.
    if (FriendlyBattleState == Waiting) return FriendlyRoom::Leave();
    if (FriendlyBattleState != NoBattle) return;
    if (!AV::Connected()) return TipsMar::Create("Offline1");
    PageMgr::ShowPopPage("PopPage_FriendlyBattle");
}

void Social_Team::OnTapDonateRequest() {
    const TeamMember* member = TeamManager::OwnMember();
    if (!member) return;
    int reason = 0;
    // CanRequest also fills in the reason, which picks one of the tips below.
    if (member->DonationRequestProfile->CanRequest(reason)) PageMgr::ShowPopPage("PopPage_DonateRequest");
    if (reason == 1) TipsMar::Create("NewerCanotRequest");
    if (reason == 2) TipsMar::Create("DonationRequestLater");
}

// ---- the chat

bool Social_Team::SendMsg(const Text& text) {
    // False tells the caller that nothing was sent, because the player is barred from the chat.
    AVChatManager* chat = AVChatManager::InstAC();
    if (chat->Forbiddened()) return false;
    chat->SendTeamMessage(ProfileMgr::TeamProfile().TeamConvId, text);
    return true;
}

void Social_Team::UpdateRealyMsg() {
    AVChatMessageHandler* messages = AVChatMessageHandler::InstAC();
    // The kinds with a layout of their own get a fixed height, chosen by the type of the message;
    // all others go in as plain text.
    for (const auto& message : messages->DisplayTeamTextMessages)
        if (dynamic_cast<const ActionTextMessage*>(message.Get()))
            FakeChatItemMgr->AddFakeItem(ActionHeight, message);
        else if (dynamic_cast<const DonationRequestMessage*>(message.Get()))
            FakeChatItemMgr->AddFakeItem(RequestHeight, message);
        else if (dynamic_cast<const BattleTextMessage*>(message.Get()))
            FakeChatItemMgr->AddFakeItem(BattleHeight, message);
        else
            AddTextMessage(message);
    // The conversation is reported as read only if something in it was unread.
    if (AVChatManager::InstAC()->TeamUnreadMsgCount() > 0) AV::ReadMsg(ProfileMgr::TeamProfile().TeamConvId);
    messages->ClearNewTeamMsgCount();
}

// ---- requests for blueprints out of sight

void Social_Team::OnListScroll(Vector2) {
    // The bubble was placed beside a button, which scrolling moves away from under it.
    PageMgr::Hide("DonationBubble");
    CountRequests();
}

void Social_Team::CountRequests() {
    int above = 0, below = 0;
    for (const FakeChatItem& item : FakeChatItemMgr->FakeChatItems) {
        // The sign tells where an item is: positive above the visible part, negative below it, 0
        // within. Indexes of 2, 1, 0 and -1 count as two above and one below.
        const int place = FakeChatItemMgr->VisibleIndex(item);
        above += place > 0;
        below += place < 0;
    }
    TopOneClickNum = above;
    BottomOneClickNum = below;
}

void Social_Team::TopOneClickDirect() {
    const auto& items = FakeChatItemMgr->FakeChatItems;
    // Searched from the end, so that the first hit is the last item above the view, the nearest
    // one. With 2, 1, 0 and -1 that is the item with 1.
    const auto next = std::find_if(items.rbegin(), items.rend(), [this](const FakeChatItem& item) {
        return FakeChatItemMgr->VisibleIndex(item) > 0;
    });
    if (next != items.rend()) ScrollTo(FakeChatItemMgr->VerticalNormalizedPos(next->Top()));
}

void Social_Team::BottomOneClickDirect() {
    const auto& items = FakeChatItemMgr->FakeChatItems;
    // Searched from the front, so that the first hit is the nearest item below. The list then
    // scrolls to its bottom edge, where the way up uses the top edge.
    const auto next = std::ranges::find_if(
        items, [this](const FakeChatItem& item) { return FakeChatItemMgr->VisibleIndex(item) < 0; });
    if (next != items.end()) ScrollTo(FakeChatItemMgr->VerticalNormalizedPos(next->Bottom()));
}

void Social_Team::ShowDonationBubble(Vector3 position) { PageMgr::ShowPopPage<DonationBubble>(position); }
