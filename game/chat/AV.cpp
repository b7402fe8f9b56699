/*
 * Offers chat to the game through static calls that share one ChatClient. CreatClient makes the
 * client for a user and an AV component in the scene, whose Update drives it. Requests go through
 * Ask, and their answers come back later through callbacks. While there is no client, queries
 * return empty values and requests fail at once, so callers need not check first.
 */
#include "game/chat/AV.h"

#include "engine/core/PerRun.h"
#include "engine/scene/Scenes.h"
#include "game/chat/AVParams.h"
#include "game/chat/ChatClient.h"
#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"
#include "game/player/TimeManager.h"

using namespace engine;
using GameFramework::GameConfig;

namespace {

PerRun<Ref<ChatClient>> client;

// An empty Json is not equal to true, so the answer that Ask makes up without a client counts as a
// failure.
bool IsDone(const Json& answer) { return answer["isDone"] == Json(true); }

/// Asks the service. Without a client the answer is that it has failed.
void Ask(ChatOperation operation, Json::Object values, ChatClient::Answered done = {}) {
    // Without a client the callback runs before this returns, so callers must have finished their
    // own preparations by then.
    if (*client)
        (*client)->Ask(operation, std::move(values), std::move(done));
    else if (done)
        done(Json(), {});
}

/// Calls back unless the target has gone meanwhile.
template <class... Args>
void Tell(const Callable<void(Args...)>& done, std::type_identity_t<Args>... args) {
    // The argument types are deduced from the callback alone, which lets callers pass a literal or
    // {} for a Text.
    if (done.IsAlive()) done(args...);
}

}  // namespace

void AV::CreatClient(int userId) {
    // A repeated call for the same user keeps the running client and its conversations. Another
    // user's client is dropped before the new one is made.
    if (*client && (*client)->Id == GetClientId(userId)) return;
    Logout();
    *client = Make<ChatClient>(userId);
    // The client needs a component to call its Update, and one that is still in the scene from an
    // earlier login is used again.
    if (!Scenes::Find<AV>()) SceneObject::Create("AV")->Add<AV>();
}

void AV::Logout() { *client = nullptr; }

void AV::Update() {
    // The copied reference keeps the client alive during its own update, even if something called
    // from there logs out and clears the shared one.
    if (const auto present = *client) present->Update();
}

bool AV::HasClient() { return *client && (*client)->HasLoggedIn(); }
AVStatus AV::Status() { return *client ? (*client)->Status() : AVStatus::None; }

void AV::Reconnect() {
    if (*client) (*client)->Reconnect();
}

Text AV::RealtimeServer() { return AVParams::Inst().RealtimeServer; }

Text AV::GetClientId(int userId) {
    // With the symbol "ab", the region text "cn" and user 7 this is "abcn_7".
    return GameConfig::GameSymbol() + ToText(GameConfig::Region()) + "_" + std::to_string(userId);
}

Text AV::ClientId() { return *client ? (*client)->Id : Text(""); }
// ClientId is empty without a client, so an empty sender would otherwise be taken for the player.
bool AV::IsMyself(const Text& clientId) { return *client && clientId == ClientId(); }

bool AV::QueryConvCompleted() { return HasClient(); }

std::vector<Text> AV::JoinedConvs() {
    std::vector<Text> joined;
    if (!*client) return joined;
    for (const auto& [id, conversation] : (*client)->Conversations())
        if (conversation->IsJoined) joined.push_back(id);
    return joined;
}

bool AV::InCachedConvs(const Text& conversationId) { return GetConversation(conversationId)->IsJoined; }

Ref<AVConversation> AV::GetConversation(const Text& conversationId) {
    // The result is usable without a check for null, but this conversation is kept nowhere:
    // changes to it are lost once the caller lets go.
    if (!*client) return Make<AVConversation>(conversationId);
    return &(*client)->Conversation(conversationId);
}

Ref<TextMessage> AV::SendMessage(const Ref<TextMessage>& message, bool isTransient,
                                 const Text& conversationId) {
    message->ConversationId = conversationId;
    message->SenderClientId = ClientId();
    // This time is provisional, so that the message has one while it waits. The service's own time
    // replaces it on success.
    message->ServerTimestamp = TimeManager::InstAC()->ServerTimestamp_MS();
    const auto note = [message](const Json& answer, const History&) {
        message->Sent = IsDone(answer);
        if (message->Sent) {
            message->Id = answer["id"].ToText();
            message->ServerTimestamp = answer["time"].Number().value_or(0);
        }
        // Listeners hear of failures too and have to look at Sent. The message is the same object
        // that SendMessage returned; without a client they are called before it returns.
        OnMessageAnswered.InvokeContained(message);
    };
    Ask(ChatOperation::Say,
        {{"conversation", conversationId},
         {"message", message->Write()},
         {"isTransient", isTransient},
         {"key", Identifys::NewUuid()}},
        note);
    return message;
}

Ref<TextMessage> AV::SendTextMessage(const Text& text, bool isTransient, const Text& conversationId) {
    return SendMessage(Make<TextMessage>(text), isTransient, conversationId);
}

void AV::ReadMsg(const Text& conversationId) {
    const auto conversation = GetConversation(conversationId);
    if (conversation->UnreadCount == 0) return;
    // The count is cleared without waiting for the service, so another call before the next unread
    // message sends nothing.
    conversation->UnreadCount = 0;
    Ask(ChatOperation::Read, {{"conversation", conversationId}});
}

void AV::QueryHistory(const Text& conversationId, int limit, double since,
                      Callable<void(bool, const History&)> done) {
    Ask(ChatOperation::History, {{"conversation", conversationId}, {"limit", limit}, {"since", since}},
        [done](const Json& answer, const History& messages) { Tell(done, IsDone(answer), messages); });
}

void AV::CreateConversation(const Text& name, Callable<void(bool, const Text&, const Text&)> done) {
    // Ask would report the missing client as well, but with the general error text below.
    if (!*client) return Tell(done, false, "IMClient is Null", {});
    Ask(ChatOperation::Create, {{"name", name}}, [done](const Json& answer, const History&) {
        Tell(done, IsDone(answer), IsDone(answer) ? Text() : "CreateConversation failed",
             answer["id"].ToText());
    });
}

void AV::JoinConversation(const Text& conversationId, Callable<void(bool)> done) {
    Ask(ChatOperation::Join, {{"conversation", conversationId}},
        [done, conversation = GetConversation(conversationId)](const Json& answer, const History&) {
            // The answer sets the flag either way, so a failed attempt also clears it. The
            // conversation is held from the time of the request, and a logout meanwhile does not
            // invalidate it.
            conversation->IsJoined = IsDone(answer);
            Tell(done, IsDone(answer));
        });
}

void AV::LeftConversation(const Text& conversationId) {
    // Unlike joining, leaving takes effect here at once, whatever the service answers.
    GetConversation(conversationId)->IsJoined = false;
    Ask(ChatOperation::Leave, {{"conversation", conversationId}});
}
