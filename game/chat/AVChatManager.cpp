#include "game/chat/AVChatManager.h"

#include "engine/core/Log.h"
#include "engine/data/Numbers.h"
#include "game/chat/AV.h"
#include "game/chat/AVChatMessageHandler.h"
#include "game/common/Debugger.h"
#include "game/common/Identifys.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/UtilArgs.h"
#include "game/display/UIDataUtils.h"
#include "game/player/GameWatchdog.h"
#include "game/player/PlayerRecord.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamProfile.h"
#include "game/store/VipProfile.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;

namespace {

/// How many messages are fetched at least.
constexpr int InitMsgCount = 20;

/// Absent when the player is in no team.
Text TeamConversation() {
    return UserProfile::Inst()->InTeam() ? ProfileMgr::TeamProfile().TeamConvId : Text();
}

}  // namespace

void AVChatManager::Construct() {
    Object()->SetName("AVChatManager");
    Object()->KeepAcrossScenes();
    Listen(AV::OnMessageReceived, &AVChatManager::OnMessageReceived);
    Listen(AV::OnReconnected, &AVChatManager::OnReconnected);
    Listen(MessengerName::MSG_TeamProfileUpdate, &AVChatManager::TeamProfileUpdate);
    Listen(*PlayerRecords::Forgotten, &AVChatManager::Forget);
}

void AVChatManager::Forget() {
    StopRoutines();
    JoinedChatRoom = _teamHistoryMessageFetched = false;
    forbiddenTime = updateTime = 0;
    _teamConversation = {};
}

void AVChatManager::Begin() {
    StopRoutines();
    JoinedChatRoom = false;
    StartRoutine(EnterConversations());
}

Routine AVChatManager::EnterConversations() {
    co_await Until([] { return AV::HasClient() && AV::QueryConvCompleted(); });
    GetTeamHistoryMessage();
    GetGlobalHistoryMessage();
}

/// Fetches what team-mates have written meanwhile. A guest asks for his profile, too: he is told when
/// somebody else serves at his host's address now.
void AVChatManager::OnReconnected() {
    if (!Identifys::Host().IsNone()) GameWatchdog::PutEvent_RequestUpdateUserProfile();
    const auto team = AV::GetConversation(TeamConversation());
    const bool hasMissed =
        team->UnreadCount > 0 && !AVChatMessageHandler::Inst()->HasSeen(team->LastUnreadMessageId);
    if (hasMissed || !_teamHistoryMessageFetched) GetTeamHistoryMessage();
}

void AVChatManager::TeamProfileUpdate() {
    if (TeamConversation() != _teamConversation) GetTeamHistoryMessage();
}

void AVChatManager::GetTeamHistoryMessage() {
    const Text conversation = TeamConversation();
    if (conversation != _teamConversation) AVChatMessageHandler::Inst()->ClearTeamMsg();
    _teamConversation = conversation;
    _teamHistoryMessageFetched = conversation.IsEmpty();
    if (conversation.IsEmpty()) return;
    const int limit = std::max(AV::GetConversation(conversation)->UnreadCount, InitMsgCount);
    const int64_t joined = ProfileMgr::TeamProfile().GetRealyJoinTime(UserProfile::Inst()->id);
    AV::QueryHistory(conversation, limit, static_cast<double>(joined) * 1000,
                     {this, &AVChatManager::OnTeamHistory});
}

void AVChatManager::OnTeamHistory(bool isFetched, const History& messages) {
    _teamHistoryMessageFetched |= isFetched;
    TakeHistory(isFetched, messages);
}

void AVChatManager::GetGlobalHistoryMessage() {
    if (GameFuncMgr::IsSocialOpened())
        AV::JoinConversation(UserProfile::Inst()->ChatRoomConvId, {this, &AVChatManager::OnJoinedChatRoom});
}

void AVChatManager::OnJoinedChatRoom(bool isJoined) {
    JoinedChatRoom = isJoined;
    if (isJoined)
        AV::QueryHistory(UserProfile::Inst()->ChatRoomConvId, InitMsgCount, 0,
                         {this, &AVChatManager::TakeHistory});
}

void AVChatManager::TakeHistory(bool, const History& messages) {
    for (const auto& message : messages) OnMessageReceived(message);
}

/// One that can't be carried out does not keep the others back.
void AVChatManager::OnMessageReceived(TextMessage* message) {
    Contain([=] { AVChatMessageHandler::Inst()->ProcessMessage(message); }, this);
}

int AVChatManager::TeamUnreadMsgCount() const {
    const int unread = AV::GetConversation(TeamConversation())->UnreadCount;
    return _teamHistoryMessageFetched ? std::min(unread, AVChatMessageHandler::Inst()->_newTeamMsgCount)
                                      : unread;
}

bool AVChatManager::Forbiddened() const {
    const double rest = forbiddenTime - TimeManager::InstAC()->ServerTime();
    if (rest <= 0) return false;
    const Text time = TimeFormatter::FormatTime(rest);
    TipsMar::Create(LanguageManager::GetValue("ForbiddenTextMsg", time), UIDataUtils::RED_TXT_COLOR);
    return true;
}

void AVChatManager::UpdateForbiddenTextTime(const Text& banEnd, double updateTime_MS) {
    const auto end = ReadNumber<double>(banEnd);
    if (!end || updateTime_MS <= updateTime) return;
    forbiddenTime = *end;
    updateTime = updateTime_MS;
}

Text AVChatManager::MakeMsgExtra() {
    const UserProfile& player = *UserProfile::Inst();
    Json extra = Json::Object{
        {"id", std::to_string(player.id)}, {"avatar", player.UserAvatar}, {"name", player.UserAlias}};
    if (player.InTeam()) {
        const TeamProfile& team = ProfileMgr::TeamProfile();
        extra.Set("teamId", std::to_string(team.id));
        extra.Set("teamAvatar", team.TeamAvatar);
        extra.Set("teamName", team.TeamName);
        extra.Set("teamTitle", std::to_string(static_cast<int>(team.GetTeamTitle(player.id))));
    }
    return extra.Write();
}

void AVChatManager::SendWorldMessage(const Text& content) {
    if (!JoinedChatRoom) return TipsMar::Create("NotJoinedChatRoom", UIDataUtils::RED_TXT_COLOR);
    SendText(UserProfile::Inst()->ChatRoomConvId, content, "ChatRoom");
}

void AVChatManager::SendTeamMessage(const Text& conversationId, const Text& content) {
    SendText(conversationId, content, "Group");
}

void AVChatManager::SendText(const Text& conversationId, const Text& content, const char* type) {
    if (content.IsEmpty()) return;
    const auto message = Make<TextMessage>(content);
    message->Attributes = {{"extra", MakeMsgExtra()}, {"type", type}};
    message->IsVip = ProfileMgr::VipProfile().IsVip();
    Send(message, false, conversationId);
}

void AVChatManager::SendTeamVersusMessage(const Text& conversationId, int teamId, const Text& serverAddress,
                                          const Text& roomName, int matchVersion, const Text& planeCode,
                                          int gameMode, const Text& text) {
    const UserProfile& player = *UserProfile::Inst();
    const auto invitation = Make<BattleTextMessage>();
    invitation->TextContent = text;
    invitation->TeamId = teamId;
    invitation->Plane = planeCode;
    invitation->ServerAddress = serverAddress;
    invitation->GameMode = gameMode;
    invitation->RoomName = roomName;
    invitation->MatchVersion = matchVersion;
    invitation->SendAlias = player.UserAlias;
    invitation->SendTitle = static_cast<int>(ProfileMgr::TeamProfile().GetTeamTitle(player.id));
    invitation->ExpireAt = static_cast<int64_t>(TimeManager::InstAC()->ServerTime_MS()) +
                           UtilArgs::Inst()->TeamBattleTimeoutInterval * 1000;
    Send(invitation, true, conversationId);
}

void AVChatManager::SendCancelBattleMessageToGroup(const Text& conversationId, const Text& roomName) {
    AV::SendMessage(Make<CmdTextMessage>(roomName, CMD::DELETE_BATTLEMSG), false, conversationId);
}

/// Players see what they write at once.
void AVChatManager::Send(TextMessage* message, bool isTransient, const Text& conversationId) {
    AVChatMessageHandler::Inst()->ProcessMessage(AV::SendMessage(message, isTransient, conversationId));
}
