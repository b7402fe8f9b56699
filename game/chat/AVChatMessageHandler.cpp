#include "game/chat/AVChatMessageHandler.h"

#include <algorithm>
#include <ranges>

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "engine/data/Numbers.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/RoomClient.h"
#include "game/chat/AV.h"
#include "game/chat/ReportManager.h"
#include "game/common/Debugger.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/StringCompress.h"
#include "game/config/GameEtcCfgMgr.h"
#include "game/display/LocalizeUtils.h"
#include "game/player/GameWatchdog.h"
#include "game/player/PlayerRecord.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/RPCModelServer.h"
#include "game/scripts/LuaDebug.h"
#include "game/social/TeamManager.h"
#include "game/ui/pages/TipsMar.h"

using namespace engine;
using Photon::GameRoomMgr;
using Photon::RoomClient;

namespace {

// Nobody can fill the memory with commands that never end.
constexpr int MaxParts = 64;
constexpr size_t MaxUnfinishedCommands = 16;

Text AttributeOf(const TextMessage& message, const char* name) {
    return FindOr(message.Attributes, name, Text(""));
}

/// The player who has sent it, as the messaging service says.
int SenderOf(const TextMessage& message) {
    const std::string_view name = message.SenderClientId;
    return ReadNumber<int>(name.substr(name.rfind('_') + 1)).value_or(0);
}

bool IsInWorldChat(const TextMessage& message) {
    return message.ConversationId == UserProfile::Inst()->ChatRoomConvId;
}
bool IsInTeamChat(const TextMessage& message) {
    return UserProfile::Inst()->InTeam() && message.ConversationId == ProfileMgr::TeamProfile().TeamConvId;
}
bool IsFromTeamMate(const TextMessage& message) {
    return IsInTeamChat(message) && ProfileMgr::TeamProfile().IsInTeam(SenderOf(message));
}
bool IsFromServer(const TextMessage& message) { return message.SenderClientId == AV::GetClientId(0); }
/// Whether the game server has sent it to this player alone.
bool IsForPlayer(const TextMessage& message) {
    return IsFromServer(message) && message.ConversationId == UserProfile::Inst()->SysConvId;
}

/// What a command asks for. One that this version does not know is PROCESS_INFO, which does nothing.
CMD KindOf(const CmdTextMessage& command) {
    CMD kind = CMD::PROCESS_INFO;
    FromText(TypeOf<CMD>(), &kind, command.Cmd);
    return kind;
}

bool IsAllowed(const CmdTextMessage& command) {
    switch (KindOf(command)) {
        case CMD::CANCEL_TEAMBATTLE:
        case CMD::DELETE_BATTLEMSG:
            return IsFromTeamMate(command);
        case CMD::UPDATE_GROUP:
            return IsFromServer(command);
        default:
            return IsForPlayer(command);
    }
}

/// Whether its sender may send this, through this conversation.
bool IsAllowed(const TextMessage& message) {
    if (const auto* command = dynamic_cast<const CmdTextMessage*>(&message)) return IsAllowed(*command);
    if (dynamic_cast<const BattleTextMessage*>(&message) ||
        dynamic_cast<const BattleUpdateMessage*>(&message))
        return IsFromTeamMate(message);
    if (dynamic_cast<const DonationMessage*>(&message)) return IsForPlayer(message);
    if (dynamic_cast<const ActionTextMessage*>(&message) || message.Attributes.contains("action"))
        return IsInTeamChat(message) && IsFromServer(message);
    return IsInWorldChat(message) || IsInTeamChat(message);
}

/// Whether the player's profile is older.
bool IsNews(const TextMessage& message) {
    return message.ServerTimestamp > TimeManager::InstAC()->LastSyncServerTimestamp_MS();
}

bool HasEnded(const BattleTextMessage* invitation) {
    return static_cast<double>(invitation->ExpireAt) <= TimeManager::InstAC()->ServerTime_MS();
}

/// What a command is about. Absent when that is damaged.
Text ArgumentOf(const CmdTextMessage& command) {
    return command.Compressed ? StringCompress::DecompressString(command.TextContent) : command.TextContent;
}

/// Notes who has written the message, or whom the game server speaks of.
void ReadSender(TextMessage& message) {
    const Json extra = Json::Parse(AttributeOf(message, "extra")).value_or(Json());
    const auto number = [&](const char* key) { return ReadNumber<int>(extra[key].ToText()).value_or(0); };
    message.SendId = IsFromServer(message) ? number("id") : SenderOf(message);
    message.SendAlias = extra["name"].ToText();
    message.SendAvatar = extra["avatar"].ToText();
    message.SendTeamId = number("teamId");
    message.TeamTitle = extra["teamTitle"].ToText();
}

/// The notice of the game server that something has happened in the team.
Ref<TextMessage> ActionIn(const TextMessage& notice) {
    auto action = Make<ActionTextMessage>();
    static_cast<TextMessage&>(*action) = notice;
    action->Action = AttributeOf(notice, "action");
    action->TextContent = AttributeOf(notice, "params");
    return action;
}

/// A command in the form of older servers, which have only one.
Ref<TextMessage> OldCommandIn(const TextMessage& message) {
    auto command = Make<CmdTextMessage>();
    static_cast<TextMessage&>(*command) = message;
    command->Cmd = AttributeOf(message, "cmd") == "UPDATE_GROUP" ? "UPDATE_GROUP" : "";
    command->TextContent = AttributeOf(message, "data");
    return command;
}

void SortByTime(AVChatMessageHandler::Messages& messages) {
    std::ranges::stable_sort(messages, {}, [](const auto& message) { return message->ServerTimestamp; });
}

}  // namespace

void AVChatMessageHandler::Construct() {
    Object()->SetName("AVChatMessageHandler");
    Object()->KeepAcrossScenes();
    Listen(AV::OnMessageAnswered, &AVChatMessageHandler::ProcessAnswer);
    Listen(MessengerName::MSG_TeamProfileUpdate, &AVChatMessageHandler::TeamProfileUpdate);
    Listen(Scenes::Loaded, &AVChatMessageHandler::OnSceneLoaded);
    Listen(*PlayerRecords::Forgotten, &AVChatMessageHandler::Forget);
}

void AVChatMessageHandler::LateUpdate() {
    if (std::ranges::any_of(_battleTextMessages, HasEnded)) RemoveEndedInvitations();
    if (std::exchange(_isWorldChanged, false)) ShowWorldMessages();
    if (std::exchange(_isTeamChanged, false)) ShowTeamMessages();
}

void AVChatMessageHandler::ShowWorldMessages() {
    std::erase_if(GlobalMessages,
                  [](const auto& message) { return ReportManager::Inst()->InBlockList(message->SendId); });
    ForgetOldest(GlobalMessages);
    Messenger::Broadcast(MessengerName::MSG_UpdateWorldMsg);
}

void AVChatMessageHandler::ForgetOldest(Messages& messages) {
    SortByTime(messages);
    const int surplus = std::ssize(messages) - GameEtcCfgMgr::Inst()->GlobalChatMaxCount;
    const auto end = messages.begin() + std::max(surplus, 0);
    for (auto oldest = messages.begin(); oldest != end; ++oldest) AllMessageDbId.erase((*oldest)->Id);
    messages.erase(messages.begin(), end);
}

void AVChatMessageHandler::ShowTeamMessages() {
    ForgetOldest(_teamMessages);
    DisplayTeamTextMessages = _teamMessages;
    std::ranges::copy(_donationRequestMessages, std::back_inserter(DisplayTeamTextMessages));
    std::ranges::copy(_battleTextMessages, std::back_inserter(DisplayTeamTextMessages));
    SortByTime(DisplayTeamTextMessages);
    Messenger::Broadcast(MessengerName::MSG_UpdateTeamMsg);
}

void AVChatMessageHandler::ProcessMessage(TextMessage* message) {
    if (message && message->TextContent.IsEmpty() && message->Attributes.contains("cmd"))
        return ProcessMessage(OldCommandIn(*message));
    if (!message || HasSeen(message->Id) || !IsAllowed(*message)) return;
    if (!message->Id.IsEmpty()) AllMessageDbId.insert(message->Id);
    if (auto* part = dynamic_cast<SubCmdTextMessage*>(message))
        ProcessSubCmdMessage(part);
    else if (const auto* command = dynamic_cast<CmdTextMessage*>(message))
        ProcessCmdMessage(*command);
    else if (const auto* state = dynamic_cast<BattleUpdateMessage*>(message))
        ProcessBattleUpdateMessage(*state);
    else if (auto* invitation = dynamic_cast<BattleTextMessage*>(message))
        ProcessBattleMessage(invitation);
    else if (const auto* donation = dynamic_cast<DonationMessage*>(message))
        ProcessDonationMessage(*donation);
    else
        ProcessTextMessage(message);
}

/// The service has taken a message of the player, or has not: its row shows that. It has the service's id and
/// time now.
void AVChatMessageHandler::ProcessAnswer(TextMessage* message) {
    const bool isKnown = message->Sent && !AllMessageDbId.insert(message->Id).second;
    if (isKnown)  // the history had it first
        for (Messages* messages : {&GlobalMessages, &_teamMessages}) std::erase(*messages, message);
    IsInWorldChat(*message) ? UpdateWorldMsg() : UpdateTeamMsg();
}

void AVChatMessageHandler::ProcessTextMessage(TextMessage* message) {
    ReadSender(*message);
    if (IsInWorldChat(*message)) {
        GlobalMessages.push_back(message);
        return UpdateWorldMsg();
    }
    const bool isNotice = message->Attributes.contains("action");
    _teamMessages.push_back(isNotice ? ActionIn(*message) : Ref(message));
    if (!UserProfile::Inst()->IsMe(message->SendId)) ++_newTeamMsgCount;
    UpdateTeamMsg();
}

void AVChatMessageHandler::ProcessDonationMessage(const DonationMessage& donation) {
    TipsMar::Create(LanguageManager::GetValue(
        "DonationForYou", LocalizeUtils::GetPlaneFullName(donation.PlaneCode), donation.SendAlias));
}

void AVChatMessageHandler::ProcessBattleMessage(BattleTextMessage* invitation) {
    if (std::ranges::count(DeletedRooms, invitation->RoomName) || HasEnded(invitation) ||
        !ProfileMgr::TeamProfile().IsMyTeam(invitation->TeamId) ||
        invitation->MatchVersion != PhotonParams::Inst().MatchVersion)
        return;
    const auto former = std::ranges::find(_battleTextMessages, invitation->SenderClientId,
                                          [](const auto& other) { return other->SenderClientId; });
    if (former != _battleTextMessages.end()) {
        if ((*former)->ServerTimestamp >= invitation->ServerTimestamp) return;
        _battleTextMessages.erase(former);
    }
    _battleTextMessages.push_back(invitation);
    if (!UserProfile::Inst()->IsMe(SenderOf(*invitation))) ++_newTeamMsgCount;
    UpdateTeamMsg();
}

void AVChatMessageHandler::ProcessBattleUpdateMessage(const BattleUpdateMessage& state) {
    if (std::ranges::count(_battleTextMessages, state.RoomName,
                           [](const auto& invitation) { return invitation->RoomName; }))
        _battleProperties[state.RoomName] = state.RoomProperty;
}

/// Puts a long command together, and carries it out when all of it is there.
void AVChatMessageHandler::ProcessSubCmdMessage(SubCmdTextMessage* part) {
    if (part->Sequence < 0 || part->Sequence >= part->Total || part->Total > MaxParts) return;
    const auto [found, isNew] =
        _subCmdMsgs.try_emplace({part->ConversationId, part->SenderClientId, part->CmdId}, part->Total);
    Parts& parts = found->second;
    if (part->Sequence >= std::ssize(parts)) return;
    parts[part->Sequence] = part;
    if (!std::ranges::count(parts, nullptr)) {
        CmdTextMessage whole = *parts.front();
        for (const auto& next : parts | std::views::drop(1)) whole.TextContent += next->TextContent;
        _subCmdMsgs.erase(found);
        return ProcessCmdMessage(whole);
    }
    if (_subCmdMsgs.size() > MaxUnfinishedCommands) _subCmdMsgs.erase(_subCmdMsgs.begin());
}

/// Follows the inviter out of the room in which the player waits for a battle.
void AVChatMessageHandler::LeaveRoom(const Text& roomName) {
    GameRoomMgr& room = *GameRoomMgr::Inst();
    if (!room.InRoom() || room.RoomName != roomName || !room.IsWating()) return;
    Debugger::Log("the battle in room " + roomName + " was cancelled");
    room.Reset();
    RoomClient::Inst()->Disconnect();
}

void AVChatMessageHandler::ProcessCmdMessage(const CmdTextMessage& command) {
    const Text argument = ArgumentOf(command);
    if (argument.IsNone()) return;
    switch (KindOf(command)) {
        case CMD::CANCEL_TEAMBATTLE:
            LeaveRoom(argument);
            [[fallthrough]];
        case CMD::DELETE_BATTLEMSG:
            if (!std::ranges::count(DeletedRooms, argument)) DeletedRooms.push_back(argument);
            return RemoveBattleMessage(argument);
        case CMD::UPDATE_GROUP:
            if (command.ServerTimestamp > static_cast<double>(ProfileMgr::TeamProfile().UpdateTime))
                TeamManager::UpdateTeam(argument, static_cast<int64_t>(command.ServerTimestamp));
            return;
        case CMD::UPDATE_PROFILE:
            if (IsNews(command))
                RPCModelServer::Inst()->UpdateProfile(Json::Parse(argument).value_or(Json()));
            return;
        case CMD::VERIFICATION_IAP: {
            const Json purchase = Json::ParseObject(argument, "a purchase");
            return IsNews(command) ? RPCModelServer::Inst()->VerificationSuccess(purchase)
                                   : RPCModelServer::Inst()->PurchaseSuccess(purchase);
        }
        case CMD::EXE_LUA:
            return LuaDebug::Run(argument);
        case CMD::ACTIVE_UPDATE_PROFILE:
            // Later answers needn't have the change: they tell what the player himself has done.
            return GameWatchdog::PutEvent_RequestUpdateUserProfile();
        default:
            return;
    }
}

Text AVChatMessageHandler::GetBattleProperty(const Text& roomName) const {
    return FindOr(_battleProperties, roomName, Text());
}

int AVChatMessageHandler::CountNewInvitations() const {
    return static_cast<int>(std::ranges::count_if(_battleTextMessages, [](const auto& invitation) {
        return !invitation->IsSeen && !UserProfile::Inst()->IsMe(SenderOf(*invitation));
    }));
}

void AVChatMessageHandler::ClearNewTeamMsgCount() {
    _newTeamMsgCount = 0;
    for (const auto& invitation : _battleTextMessages) invitation->IsSeen = true;
}

void AVChatMessageHandler::RemoveBattleMessage(const Text& roomName) {
    RemoveInvitations([&](const BattleTextMessage& invitation) { return invitation.RoomName == roomName; });
}

void AVChatMessageHandler::RemoveEndedInvitations() {
    RemoveInvitations([](const BattleTextMessage& invitation) {
        return HasEnded(&invitation) || !ProfileMgr::TeamProfile().IsInTeam(SenderOf(invitation));
    });
}

void AVChatMessageHandler::RemoveInvitations(const std::function<bool(const BattleTextMessage&)>& hasEnded) {
    const size_t ended = std::erase_if(_battleTextMessages, [&](const auto& invitation) {
        if (!hasEnded(*invitation)) return false;
        _battleProperties.erase(invitation->RoomName);
        return true;
    });
    if (ended > 0) UpdateTeamMsg();
}

void AVChatMessageHandler::ClearTeamMsg() {
    for (const auto& message : _teamMessages) AllMessageDbId.erase(message->Id);
    _teamMessages.clear();
    _donationRequestMessages.clear();
    _battleTextMessages.clear();
    _battleProperties.clear();
    _newTeamMsgCount = 0;
    UpdateTeamMsg();
}

void AVChatMessageHandler::ClearChatRoomMsg() {
    for (const auto& message : GlobalMessages) AllMessageDbId.erase(message->Id);
    GlobalMessages.clear();
    UpdateWorldMsg();
}

void AVChatMessageHandler::Forget() {
    ClearTeamMsg();
    ClearChatRoomMsg();
    AllMessageDbId.clear();
    DeletedRooms.clear();
    _subCmdMsgs.clear();
}

void AVChatMessageHandler::ProcessDonationRequestMessags() {
    const TeamProfile& team = ProfileMgr::TeamProfile();
    const double now = TimeManager::InstAC()->ServerTimestamp();
    _donationRequestMessages.clear();
    for (const auto& [id, member] : team.TeamMembers) {
        const IDonationRequestProfile& request = *member->DonationRequestProfile;
        if (!request.IsValid() || !team.IsMyTeam(request.TeamId())) continue;
        const auto message =
            Make<DonationRequestMessage>(id, member->UserAlias, static_cast<double>(request.RequestTime()),
                                         request.PlaneCode(), request.LimitNum(), request.ReceiveNum());
        message->IsVip = now <= static_cast<double>(member->Vip);
        // A row that looks different has another id.
        message->Id =
            Format("{0}-{1}-{2}-{3}", id, request.RequestTime(), request.PlaneCode(), request.ReceiveNum());
        _donationRequestMessages.push_back(message);
    }
    UpdateTeamMsg();
}

void AVChatMessageHandler::TeamProfileUpdate() {
    RemoveEndedInvitations();
    ProcessDonationRequestMessags();
}

/// On the way into a battle, its invitation is over.
void AVChatMessageHandler::OnSceneLoaded(const Text& name, LoadMode) {
    const GameRoomMgr& room = *GameRoomMgr::Inst();
    if (name == "Level3" && room.InRoom()) RemoveBattleMessage(room.RoomName);
}
