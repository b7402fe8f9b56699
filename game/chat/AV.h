#pragma once

#include "engine/core/Event.h"
#include "engine/scene/SceneObject.h"
#include "game/chat/AVConversation.h"
#include "game/chat/TextMessage.h"

/// How the connection to the messaging service is.
enum class AVStatus { None = -1, Connecting = 0, Online = 1, Reconnecting = 3 };

/// The game's way to the messaging service. All events come on the main thread, while this component is
/// updated.
class AV : public engine::Component {
public:
    /// Somebody else has written, in any conversation of the player.
    inline static engine::Event<TextMessage*> OnMessageReceived;
    /// The service has taken a message of this device, which has its id and the service's time now; or it has
    /// not, and `Sent` is false.
    inline static engine::Event<TextMessage*> OnMessageAnswered;
    inline static engine::Event<> OnReconnected;
    /// The player has logged in on another device, and can't go on here.
    inline static engine::Event<> OnReplaced;

    /// Logs the player in. Until he is, the game goes on trying. Does nothing when there is a client already.
    static void CreatClient(int userId);
    static void Logout();
    /// Whether the player has logged in since he has been here, even if the connection is lost just now.
    static bool HasClient();
    static bool Connected() { return Status() == AVStatus::Online; }
    static AVStatus Status();
    /// Tries at once to get a lost connection back.
    static void Reconnect();
    /// The address of the service.
    static engine::Text RealtimeServer();

    /// The name by which the service knows a player. Absent for oneself while there is no client.
    static engine::Text GetClientId(int userId);
    static engine::Text ClientId();
    static bool IsMyself(const engine::Text& clientId);

    /// Whether the service has told which conversations the player is in.
    static bool QueryConvCompleted();
    static std::vector<engine::Text> JoinedConvs();                 // for scripts
    static bool InCachedConvs(const engine::Text& conversationId);  // for scripts
    /// Never none: what the service has not told of is an empty conversation.
    static engine::Ref<AVConversation> GetConversation(const engine::Text& conversationId);

    /// Sends a message, and returns it at once. A transient one reaches only those who are there now.
    static engine::Ref<TextMessage> SendMessage(const engine::Ref<TextMessage>& message, bool isTransient,
                                                const engine::Text& conversationId);
    /// For scripts.
    static engine::Ref<TextMessage> SendTextMessage(const engine::Text& text, bool isTransient,
                                                    const engine::Text& conversationId);
    /// Counts all messages of the conversation as read.
    static void ReadMsg(const engine::Text& conversationId);

    using History = std::vector<engine::Ref<TextMessage>>;
    /// Asks for the newest messages, but for none before `since`, in milliseconds. They come in their order.
    static void QueryHistory(const engine::Text& conversationId, int limit, double since,
                             engine::Callable<void(bool isOk, const History& messages)> done);

    /// Makes a conversation in which the player is alone, for the team that he founds.
    static void CreateConversation(
        const engine::Text& name,
        engine::Callable<void(bool isOk, const engine::Text& error, const engine::Text& conversationId)>
            done);
    /// Only world chat can be joined and left by wish. Membership of a team's conversation follows the team.
    static void JoinConversation(const engine::Text& conversationId,
                                 engine::Callable<void(bool isOk)> done = {});
    static void LeftConversation(const engine::Text& conversationId);  // for scripts

    void OnCreated() override { Object()->KeepAcrossScenes(); }
    void Update() override;
    void OnDestroyed() override { Logout(); }
};
