#pragma once

#include "game/chat/TextMessage.h"
#include "game/common/MonoSingleton.h"

/// Brings the player into the world chat and his team's conversation, fetches what was written there, and
/// sends what he writes himself.
class AVChatManager : public MonoSingletonAC<AVChatManager> {
public:
    /// Whether the player is in the world chat. Only then can he write there.
    bool JoinedChatRoom = false;

    /// Waits until the messaging service knows the player, and then enters his conversations. To be called
    /// after each login.
    void Begin();

    /// Whether the player may not write because he has written too much. Tells him how long that lasts.
    bool Forbiddened() const;
    /// Sets the end of this ban, in seconds of the server's clock. An older update changes nothing.
    void UpdateForbiddenTextTime(const engine::Text& banEnd, double updateTime_MS);

    /// How many messages of his team the player has not seen yet.
    int TeamUnreadMsgCount() const;
    /// Fetches what was written in the team since the player is there.
    void GetTeamHistoryMessage();
    /// Joins the world chat if necessary, and fetches what was written there last.
    void GetGlobalHistoryMessage();

    /// Who has written a message, for its attribute "extra".
    static engine::Text MakeMsgExtra();
    void SendWorldMessage(const engine::Text& content);
    void SendTeamMessage(const engine::Text& conversationId, const engine::Text& content);
    /// Invites the team to a battle.
    void SendTeamVersusMessage(const engine::Text& conversationId, int teamId,
                               const engine::Text& serverAddress, const engine::Text& roomName,
                               int matchVersion, const engine::Text& planeCode, int gameMode,
                               const engine::Text& text);
    /// Takes an invitation back.
    void SendCancelBattleMessageToGroup(const engine::Text& conversationId, const engine::Text& roomName);

protected:
    void Construct() override;

private:
    using History = std::vector<engine::Ref<TextMessage>>;

    engine::Routine EnterConversations();
    void OnReconnected();
    void OnMessageReceived(TextMessage* message);
    void OnTeamHistory(bool isFetched, const History& messages);
    void OnJoinedChatRoom(bool isJoined);
    void TakeHistory(bool isFetched, const History& messages);
    void TeamProfileUpdate();
    void Forget();

    void SendText(const engine::Text& conversationId, const engine::Text& content, const char* type);
    void Send(TextMessage* message, bool isTransient, const engine::Text& conversationId);

    // The end of the ban in seconds, and when the game has heard of it, in milliseconds.
    double forbiddenTime = 0;
    double updateTime = 0;
    engine::Text _teamConversation;  // whose history was asked for last
    bool _teamHistoryMessageFetched = false;
};
