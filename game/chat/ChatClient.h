#pragma once

#include <map>

#include "engine/data/Json.h"
#include "engine/net/PacketHost.h"
#include "game/chat/AV.h"
#include "game/chat/ChatOperation.h"

/// The player's connection to the messaging service, for AV. When it is lost, the client connects again, gets
/// what was said meanwhile, and asks again what is not answered yet.
class ChatClient : public engine::Shared {
public:
    explicit ChatClient(int playerId) : Id(AV::GetClientId(playerId)) {}

    const engine::Text Id;
    AVStatus Status() const { return _status; }
    /// Whether he has logged in at least once.
    bool HasLoggedIn() const { return _hasLoggedIn; }

    /// Those of which the service has told, or the game has asked.
    const std::map<engine::Text, engine::Ref<AVConversation>>& Conversations() const {
        return _conversations;
    }
    AVConversation& Conversation(const engine::Text& id);
    /// Does what is due. All events come from here.
    void Update();
    /// Connects at once if the connection is lost.
    void Reconnect() { _nextTry = 0; }

    /// `history` has the messages that came before the answer. Without an answer in time, `answer` is null.
    using Answered = std::function<void(const engine::Json& answer, const AV::History& history)>;
    void Ask(ChatOperation operation, engine::Json::Object values, Answered done = {});

private:
    /// Something that the service has not answered yet.
    struct Question {
        engine::Json packet;
        Answered done;
        double askedAt;
        AV::History history;
    };

    void Connect();
    void Lose();
    void GiveUpOldQuestions();
    void Send(const engine::Json& packet);
    void Hear(const engine::PacketNews& news);
    void Obey(const engine::Json& packet);
    void SignNumber(const engine::Json& packet);
    void Begin(const engine::Json& packet);
    void Receive(const engine::Json& packet);
    void Finish(const engine::Json& answer);

    engine::Ref<engine::PacketHost> _host;  // none while there is no connection
    int _service = 0;
    AVStatus _status = AVStatus::Connecting;
    bool _hasLoggedIn = false;
    double _nextTry = 0;
    double _newest = 0;  // the time of the newest message
    std::map<engine::Text, engine::Ref<AVConversation>> _conversations;
    std::map<int, Question> _questions;
    int _lastQuestion = 0;
};
