#pragma once

#include <array>
#include <map>
#include <unordered_set>
#include <vector>

#include "engine/scene/Scenes.h"
#include "game/chat/TextMessage.h"
#include "game/common/MonoSingleton.h"

/// Sorts the messages that arrive into the world chat and that of the player's team, and carries out
/// commands. Anybody can send anything, so it counts who has sent a message, and through which conversation.
class AVChatMessageHandler : public MonoSingletonAC<AVChatMessageHandler> {
public:
    using Messages = std::vector<engine::Ref<TextMessage>>;

    // Both begin with the oldest message. The events "UpdateWorldMsg" and "UpdateTeamMsg" tell that one has
    // changed, once for all changes of a frame.
    Messages GlobalMessages;
    /// What was written in the team, with requests for blueprints and invitations to battles.
    Messages DisplayTeamTextMessages;
    /// Rooms whose invitations were taken back.
    std::vector<engine::Text> DeletedRooms;
    /// Messages of team-mates since the player has looked at them last.
    int _newTeamMsgCount = 0;

    /// Takes a message that has arrived, or one that the player has just sent.
    void ProcessMessage(TextMessage* message);
    bool HasSeen(const engine::Text& messageId) const { return AllMessageDbId.contains(messageId); }

    /// How many players are in an invitation's room, such as "1/2". None as long as nobody has told.
    engine::Text GetBattleProperty(const engine::Text& roomName) const;
    void RemoveBattleMessage(const engine::Text& roomName);
    /// Of team-mates, since the player has looked last. The messaging service doesn't count these.
    int CountNewInvitations() const;
    /// The player has looked at what is new in his team.
    void ClearNewTeamMsgCount();
    void ClearTeamMsg();
    void ClearChatRoomMsg();

    // These let the pages show their lists anew.
    void UpdateWorldMsg() { _isWorldChanged = true; }
    void UpdateTeamMsg() { _isTeamChanged = true; }
    void RefreshGlobalDisplayMsg() { UpdateWorldMsg(); }
    void RefreshTeamDisplayMsg() { UpdateTeamMsg(); }

protected:
    void Construct() override;

private:
    using Parts = std::vector<engine::Ref<SubCmdTextMessage>>;

    void LateUpdate() override;
    void ShowWorldMessages();
    void ShowTeamMessages();
    /// Sorts the messages, and keeps as many as a chat shows.
    void ForgetOldest(Messages& messages);

    void ProcessAnswer(TextMessage* message);
    void ProcessTextMessage(TextMessage* message);
    void ProcessDonationMessage(const DonationMessage& donation);
    void ProcessBattleMessage(BattleTextMessage* invitation);
    void ProcessBattleUpdateMessage(const BattleUpdateMessage& state);
    void ProcessSubCmdMessage(SubCmdTextMessage* part);
    void ProcessCmdMessage(const CmdTextMessage& command);
    static void LeaveRoom(const engine::Text& roomName);

    void TeamProfileUpdate();
    void ProcessDonationRequestMessags();
    void RemoveEndedInvitations();
    void RemoveInvitations(const std::function<bool(const BattleTextMessage&)>& hasEnded);
    void OnSceneLoaded(const engine::Text& name, engine::LoadMode mode);
    void Forget();

    /// Of all messages that have arrived and counted.
    std::unordered_set<engine::Text> AllMessageDbId;
    Messages _teamMessages, _donationRequestMessages;
    std::vector<engine::Ref<BattleTextMessage>> _battleTextMessages;
    std::map<engine::Text, engine::Text> _battleProperties;  // by the names of their rooms
    /// Commands of which some parts are missing, by their conversations, senders and ids.
    std::map<std::array<engine::Text, 3>, Parts> _subCmdMsgs;
    bool _isWorldChanged = false;
    bool _isTeamChanged = false;
};
