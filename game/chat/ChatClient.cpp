/*
 * Keeps the player linked to the messaging service; Update drives it by connecting when a try is
 * due, hearing packets, giving up old questions and flushing what was sent. A new connection
 * passes through Greet, a signed LogIn and LoggedIn before the status becomes Online. Questions
 * wait in a map by number, survive a lost connection, and leave through Finish, either answered or
 * too old. An arriving message joins the history of the question it names, or else goes out
 * through an event.
 */
#include "game/chat/ChatClient.h"

#include "engine/core/Error.h"
#include "engine/scene/Time.h"
#include "engine/system/System.h"
#include "game/chat/AVParams.h"
#include "game/common/DeviceSignature.h"
#include "game/common/Identifys.h"
#include "game/ui/pages/UGUIDialogPage.h"

using namespace engine;

namespace {

/// Seconds without a sign of the service after which the connection is lost.
constexpr float Patience = 10;
/// Seconds between two tries to connect.
constexpr double Pause = 5;
/// Seconds after which something that is not answered has failed.
constexpr double LongestQuestion = 20;

// A value that is no number counts as 0.
double NumberIn(const Json& packet, std::string_view name) { return packet[name].Number().value_or(0); }

// The dialog can't be closed or cancelled, so its one button, which quits the game, is the way
// out.
void TellReplaced() {
    UGUIDialogPage::Show("KickedByApp", "KickedByAppMsg", "", {"Ok", &System::Quit},
                         {.closeVisible = false, .cancelable = false});
}

}  // namespace

void ChatClient::Update() {
    if (!_host && Time::SinceStart() >= _nextTry) Connect();
    if (_host && _host->Silence(_service) > Patience) Lose();
    // This second reference keeps the host alive if a packet makes Lose clear _host. The
    // comparison then ends the loop, so nothing more of the old connection is heard.
    const auto host = _host;
    while (host && host == _host) {  // what it tells may end this connection
        const auto news = host->Next();
        if (!news) break;
        Contain([&] { Hear(*news); });
    }
    GiveUpOldQuestions();
    // Tested again, because a packet heard above may have ended the connection.
    if (_host) _host->Flush();
}

// The status does not change here but in Begin, so what is asked during the login only waits in
// the map.
void ChatClient::Connect() {
    _host = Make<PacketHost>(PacketOptions{.patience = Patience});
    _service = _host->Connect(AVParams::Inst().RealtimeServer.Str(), AVParams::Inst().Port);
}

// Waiting questions stay, and the time without a connection counts towards their limit. Lost at
// 100 s, the next try comes at 105 s, unless Reconnect sets _nextTry to 0.
void ChatClient::Lose() {
    _host = nullptr;
    _status = _hasLoggedIn ? AVStatus::Reconnecting : AVStatus::Connecting;
    _nextTry = Time::SinceStart() + Pause;
}

// The question is stored whether or not it can be sent now; Begin sends it after the login.
// Numbers start at 1, so a packet without "ask", which reads as 0, never matches a question.
void ChatClient::Ask(ChatOperation operation, Json::Object values, Answered done) {
    Json packet = std::move(values);
    packet.Set("do", ToText(operation));
    packet.Set("ask", ++_lastQuestion);
    // This has to come before the packet is moved into the map.
    if (_status == AVStatus::Online) Send(packet);
    _questions[_lastQuestion] = {std::move(packet), std::move(done), Time::SinceStart(), {}};
}

// Numbers rise with time, so the first entry is the oldest and the loop can stop at one that is
// still young. A question asked at 100 s is given up once 120 s have passed; its callback then
// gets an object with nothing but "ask".
void ChatClient::GiveUpOldQuestions() {
    while (!_questions.empty() && _questions.begin()->second.askedAt + LongestQuestion < Time::SinceStart())
        Finish(Json::Object{{"ask", _questions.begin()->first}});
}

void ChatClient::Send(const Json& packet) {
    const std::string text = packet.Write();
    _host->Send(_service, {reinterpret_cast<const uint8_t*>(text.data()), text.size()}, Delivery::Sure);
}

void ChatClient::Hear(const PacketNews& news) {
    if (news.kind == PacketNews::Closed) return Lose();
    if (news.kind != PacketNews::Received) return;
    const std::string_view text(reinterpret_cast<const char*>(news.bytes.data()), news.bytes.size());
    Obey(Json::ParseObject(text, "a packet of the messaging service"));
}

void ChatClient::Obey(const Json& packet) {
    switch (RequireValue<ChatOperation>(packet["do"])) {
        case ChatOperation::Greet:
            return SignNumber(packet);
        case ChatOperation::LoggedIn:
            return Begin(packet);
        case ChatOperation::Message:
            return Receive(packet);
        case ChatOperation::Answer:
            return Finish(packet);
        // A refusal is treated like a lost connection, so another try follows after the pause.
        case ChatOperation::Refused:
            Log::Info("the messaging service refuses the player: " + packet["why"].ToText());
            return Lose();
        case ChatOperation::Replaced:
            AV::Logout();
            UGUIDialogPage::WhenFree(&TellReplaced);
            return AV::OnReplaced.InvokeContained();
        default:
            throw Error("the messaging service sends what is not for devices");
    }
}

// Sent directly and not through Ask, because the status is not Online yet and a LogIn has no
// "ask". The joined conversations and the time of the newest message tell the service where this
// device stopped; that time is 0 until a message has arrived.
void ChatClient::SignNumber(const Json& packet) {
    Json joined = Json::List();
    for (const auto& [id, conversation] : _conversations)
        if (conversation->IsJoined) joined.Append(id);
    const Text number = packet["number"].ToText();
    Send(Json::Object{{"do", ToText(ChatOperation::LogIn)},
                      {"user", Identifys::UserId()},
                      {"signature", DeviceSignature::OfRoomNumber(Identifys::DeviceSecret(), number)},
                      {"joined", std::move(joined)},
                      {"since", _newest}});
}

/// The service knows who has read what, and in which teams the player is now.
void ChatClient::Begin(const Json& packet) {
    // The packet names only conversations he is in now. One that he has left meanwhile stays in
    // the map, but no longer as joined.
    for (const auto& [id, conversation] : _conversations) conversation->IsJoined = false;
    for (const Json& each : packet["conversations"].Items()) {
        AVConversation& conversation = Conversation(each["id"].ToText());
        conversation.IsJoined = true;
        conversation.UnreadCount = static_cast<int>(NumberIn(each, "unread"));
        conversation.LastUnreadMessageId = each["last"].ToText();
    }
    _status = AVStatus::Online;
    // This sends what was asked offline, and repeats what was sent before the loss under the same
    // number. The key of a Say keeps it from being said twice.
    for (const auto& [number, question] : _questions) Send(question.packet);
    // The exchange gives the old value, so the first login sets the flag without raising the
    // event.
    if (std::exchange(_hasLoggedIn, true)) AV::OnReconnected.InvokeContained();
}

AVConversation& ChatClient::Conversation(const Text& id) {
    auto& conversation = _conversations[id];
    if (!conversation) conversation = Make<AVConversation>(id);
    return *conversation;
}

void ChatClient::Receive(const Json& packet) {
    const auto message = TextMessage::Read(packet["message"]);
    if (!message) return;  // a newer game has such ones
    const int player = static_cast<int>(NumberIn(packet, "player"));
    message->Id = packet["id"].ToText();
    message->ConversationId = packet["conversation"].ToText();
    message->SenderClientId = AV::GetClientId(player);
    message->SendId = player;
    message->ServerTimestamp = NumberIn(packet, "time");
    // A message that belongs to a waiting question is only kept for its callback: it does not move
    // _newest, count as unread or raise the event.
    const auto question = _questions.find(static_cast<int>(NumberIn(packet, "ask")));
    if (question != _questions.end()) return question->second.history.push_back(message);
    // A message that comes late with an older time must not move back the point from which the
    // next login catches up.
    _newest = std::max(_newest, message->ServerTimestamp);
    // Messages missed during a lost connection come before LoggedIn, whose counts then replace
    // what is added here.
    if (packet["isUnread"] == Json(true)) {
        AVConversation& conversation = Conversation(message->ConversationId);
        ++conversation.UnreadCount;
        conversation.LastUnreadMessageId = message->Id;
    }
    AV::OnMessageReceived.InvokeContained(message);
}

// The question is taken out of the map before its callback runs, so the callback can ask something
// new, and a second answer to the same number finds nothing.
void ChatClient::Finish(const Json& answer) {
    const auto found = _questions.find(static_cast<int>(NumberIn(answer, "ask")));
    if (found == _questions.end()) return;
    const Question question = std::move(found->second);
    _questions.erase(found);
    if (question.done) question.done(answer, question.history);
}
