/*
 * Turns packets from devices into entries in conversations, and passes on what is new to those who
 * belong there. Update drives it: each packet goes through Hear to Obey, which accepts nothing but
 * a login until the guest has a player. What is said reaches HandOut through the News of the
 * conversations. HandOut sends it at once, except for world chat, which is queued until
 * HandOutWorldNews finds a guest due. Each connection has one entry in the guests, and the online
 * set, which ChatRequests reads too, has to follow their players.
 */
#include "localserver/chat/ChatServer.h"

#include <chrono>

#include "engine/core/Error.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr int MostGuests = 4000;
/// The most messages that a device gets at once.
constexpr int LongestHistory = Conversation::Length;
/// What a device asks for counts as if it had sent so many bytes for each message.
constexpr size_t BytesPerRecalled = 8;

/// Seconds after which a player gets the next news of world chat. There many talk to many, and packets with a
/// single message each would be most of the work.
constexpr double WorldPause = 0.5;
/// So many players get them at once, so that nothing else has to wait for long.
constexpr int MostAtOnce = 100;

/// Battles on the same server go on after so long, also when a thousand players log in at once.
constexpr std::chrono::milliseconds LongestHearing{10};

double NumberIn(const Json& packet, std::string_view name) { return packet[name].Number().value_or(0); }

/// How many messages of a history a device wants.
size_t LimitIn(const Json& packet) {
    // The clamp comes before the cast, because a negative or huge double has no defined value as
    // size_t. A limit of 1000 gives 300, and -5 gives 0.
    return static_cast<size_t>(std::clamp<double>(NumberIn(packet, "limit"), 0, LongestHistory));
}

Json Packet(ChatOperation operation, Json::Object values = {}) {
    values.insert(values.begin(), {"do", ToText(operation)});
    return values;
}

Json MessagePacket(const Text& conversation, const Said& said) {
    const bool isUnread = !said.isTransient && !said.IsCommand() && conversation != Conversations::World;
    return Packet(ChatOperation::Message, {{"conversation", conversation},
                                           {"id", said.Id()},
                                           {"time", static_cast<int64_t>(said.time)},
                                           {"player", said.sender},
                                           {"message", said.message},
                                           {"isUnread", isUnread}});
}

/// What the sender is told of a message that the service has taken.
Json Receipt(const Said& said) {
    return Json::Object{{"id", said.Id()}, {"time", static_cast<int64_t>(said.time)}};
}

}  // namespace

// The parameter folder is moved from here, so the later members use _folder. That works because
// the class declares _folder before them.
ChatServer::ChatServer(int port, std::string folder, const ChatServerOptions& options)
    : _host({.address = options.address,
             .port = port,
             .maxConnections = MostGuests,
             .maxPerAddress = options.maxPerAddress}),
      _folder(std::move(folder)),
      _conversations(Conversations::Of(_folder)),
      _speakers(_folder, options.mayCallOff) {
    _conversations.News.Add({this, &ChatServer::HandOut});
}

ChatServer::~ChatServer() {
    // The conversations are shared and can live longer than this server, so News must not keep a
    // handler of it. Nobody is connected any more either, and CheckOnline would go on counting
    // whoever stayed in the set.
    _conversations.News.Remove({this, &ChatServer::HandOut});
    _conversations.online.clear();
}

void ChatServer::Update() {
    using Clock = std::chrono::steady_clock;
    const auto end = Clock::now() + LongestHearing;
    // The clock is checked after a packet, so each call hears at least one if there is any. The
    // others wait for the next call.
    do {
        const auto news = _host.Next();
        if (!news) break;
        Hear(*news);
    } while (Clock::now() < end);
    SendAwayStrangers();
    HandOutWorldNews();
    // This comes last, so that it covers the answers and the world news of this call.
    _host.Flush();
}

void ChatServer::Hear(const PacketNews& news) {
    Guest& guest = _guests[news.connection];
    switch (news.kind) {
        case PacketNews::Connected:
            guest.connection = news.connection;
            // The device has to sign this number. LogIn checks the signature against the same one.
            return Send(guest, Packet(ChatOperation::Greet, {{"number", guest.login.Number()}}));
        case PacketNews::Closed:
            return SendAway(news.connection);
        case PacketNews::Received:
            // An exception ends only this guest's connection, for example when he asks for
            // something before he has logged in. The log needs guest.player, so it is written
            // before SendAway erases the guest.
            try {
                guest.login.CheckAmount(news.bytes.size());
                const std::string_view text(reinterpret_cast<const char*>(news.bytes.data()),
                                            news.bytes.size());
                Obey(guest, Json::ParseObject(text, "a packet"));
            } catch (const std::exception& error) {
                Log::Warning(
                    Format("player {0} is sent away from the chats: {1}", guest.player, error.what()));
                SendAway(news.connection);
            }
    }
}

void ChatServer::Obey(Guest& guest, const Json& packet) {
    if (packet["do"] == Json(ToText(ChatOperation::LogIn))) return LogIn(guest, packet);
    if (!guest.player) throw Error("the device has not logged in");
    Json answer = Answer(guest, packet);
    // This has to be found out first: a null answer means a refusal, and after the next lines the
    // answer is an object in either case.
    const bool isDone = !answer.IsNull();
    answer.Set("do", ToText(ChatOperation::Answer));
    answer.Set("ask", packet["ask"]);
    answer.Set("isDone", isDone);
    Send(guest, answer);
}

void ChatServer::LogIn(Guest& guest, const Json& packet) {
    Players players(_folder);
    const Player* player =
        players.FindSigner(packet["user"].ToText(), guest.login.Number(), packet["signature"].ToText());
    // A second login on the same connection is refused as well, so a guest never changes his
    // player.
    if (guest.player || !player) {
        Send(guest, Packet(ChatOperation::Refused, {{"why", "this device has no such player"}}));
        return SendAway(guest.connection);
    }
    // The order matters. If the guest had his player already, the search could find this very
    // guest and send him away. And SendAway takes the player out of the online set, so he is
    // inserted only afterwards.
    ReplaceEarlierDevice(player->Id());
    guest.player = player->Id();
    _conversations.online.insert(guest.player);
    const auto& joined = packet["joined"].Items();
    // World chat is joined before the next steps, as both list his conversations by isInWorld.
    // Joining also marks all earlier world news as heard, so that they come from SendMissed alone
    // and not twice.
    if (std::ranges::find(joined, Json(Conversations::World)) != joined.end()) JoinWorld(guest);
    if (const double since = NumberIn(packet, "since"); since > 0) SendMissed(guest, since);
    Send(guest, Packet(ChatOperation::LoggedIn, {{"conversations", Overview(guest)}}));
}

void ChatServer::ReplaceEarlierDevice(int player) {
    // One search is enough: every login passes here, so a player has at most one earlier guest.
    const auto earlier =
        std::ranges::find(_guests, player, [](const auto& each) { return each.second.player; });
    if (earlier == _guests.end()) return;
    Send(earlier->second, Packet(ChatOperation::Replaced));
    SendAway(earlier->first);
}

/// Sends what others have said since the player was here.
void ChatServer::SendMissed(const Guest& guest, double since) {
    // A message from exactly that time is not sent again: with 5000 the first one to go out is
    // 5001. In each conversation the texts come first, then the commands.
    for (const Text& id : ConversationsOf(guest))
        for (const auto* all : {&_conversations[id].Texts(), &_conversations[id].Commands()})
            for (const Said& said : *all)
                if (said.time > since && said.sender != guest.player) Send(guest, MessagePacket(id, said));
}

Json ChatServer::Overview(const Guest& guest) {
    Json conversations = Json::List();
    for (const Text& id : ConversationsOf(guest)) {
        Json conversation = Json::Object{{"id", id}};
        // MemberSince has a value here, because ConversationsOf names only conversations to which
        // it says yes. The two must be changed together.
        const auto unread = _conversations[id].UnreadBy(guest.player, *MemberSince(guest, id));
        if (!unread.empty() && id != Conversations::World) {
            conversation.Set("unread", unread.size());
            conversation.Set("last", unread.back()->Id());
        }
        conversations.Append(std::move(conversation));
    }
    return conversations;
}

Json ChatServer::Answer(Guest& guest, const Json& packet) {
    const Text conversation = packet["conversation"].ToText();
    switch (RequireValue<ChatOperation>(packet["do"])) {
        case ChatOperation::Say:
            return Say(guest, packet);
        case ChatOperation::History:
            // History is paid for before it is looked up: 300 messages count as 2400 bytes.
            guest.login.CheckAmount(BytesPerRecalled * LimitIn(packet));
            return Recall(guest, packet);
        case ChatOperation::Read:
            if (!MemberSince(guest, conversation)) return {};
            _conversations[conversation].Read(guest.player);
            return Json::Object();
        case ChatOperation::Create:
            return Json::Object{{"id", Conversations::NewOf(guest.player)}};
        case ChatOperation::Join:
            if (conversation == Conversations::World) JoinWorld(guest);
            // Only world chat can be joined this way. For others this just tells whether he
            // belongs there already, which the list of teams decides.
            return MemberSince(guest, conversation) ? Json::Object() : Json();
        case ChatOperation::Leave:
            // For any other conversation the flag stays as it is, and the answer is still a
            // success.
            guest.isInWorld &= conversation != Conversations::World;
            return Json::Object();
        default:
            throw Error("devices do not send this");
    }
}

/// A device says something again when it does not know whether it has arrived.
Json ChatServer::Say(const Guest& guest, const Json& packet) {
    const Text id = packet["conversation"].ToText(), key = packet["key"].ToText();
    // A player is a member of his own conversation, but can't write there himself.
    if (!MemberSince(guest, id) || id == Conversations::OfPlayer(guest.player)) return {};
    // A repeated message gets the receipt of the first one and is not stored twice. This comes
    // before Admit, so that a repetition is not judged again. Messages without a key are never
    // taken for repetitions.
    for (const Said& said : _conversations[id].Texts())
        if (said.sender == guest.player && said.key == key && !key.IsEmpty()) return Receipt(said);
    const auto message = _speakers.Admit(guest.player, packet["message"], id == Conversations::World);
    if (!message) return {};
    return Receipt(_conversations.Say(id, {.sender = guest.player,
                                           .key = key,
                                           .message = message->Write(),
                                           .isTransient = packet["isTransient"] == Json(true)}));
}

Json ChatServer::Recall(const Guest& guest, const Json& packet) {
    const Text id = packet["conversation"].ToText();
    const auto joined = MemberSince(guest, id);
    if (!joined) return {};
    const double since = std::max(*joined, NumberIn(packet, "since"));
    const size_t limit = LimitIn(packet);
    std::vector<const Said*> texts;
    for (const Said& said : _conversations[id].Texts())
        if (said.time >= since) texts.push_back(&said);
    // Only the newest texts go out: of 50 with a limit of 20 these are 30 to 49. Without the min,
    // a limit above the number of texts would make the unsigned difference wrap around.
    for (size_t i = texts.size() - std::min(texts.size(), limit); i < texts.size(); ++i) {
        Json message = MessagePacket(id, *texts[i]);
        message.Set("ask", packet["ask"]);
        Send(guest, message);
    }
    return Json::Object();
}

std::optional<double> ChatServer::MemberSince(const Guest& guest, const Text& conversation,
                                              const TeamList& teams) {
    // 0 means that he may see everything, which is not the same as none.
    if (conversation == Conversations::World) return guest.isInWorld ? std::optional(0.0) : std::nullopt;
    if (conversation == Conversations::OfPlayer(guest.player)) return 0;
    const Team* team = teams.Find(teams.TeamOf(guest.player));
    if (!team || team->conversation != conversation) return std::nullopt;
    // The team notes seconds, while messages have milliseconds.
    return static_cast<double>(team->members.at(guest.player).joined) * 1000;
}

std::vector<Text> ChatServer::ConversationsOf(const Guest& guest) const {
    std::vector<Text> all{Conversations::OfPlayer(guest.player)};
    const TeamList& teams = TeamList::Of(_folder);
    if (const Team* team = teams.Find(teams.TeamOf(guest.player))) all.push_back(team->conversation);
    if (guest.isInWorld) all.push_back(Conversations::World);
    return all;
}

void ChatServer::JoinWorld(Guest& guest) {
    // Joining again changes nothing, or he would miss the news that still wait for him.
    if (!std::exchange(guest.isInWorld, true)) guest.worldHeard = _worldCount;
}

void ChatServer::HandOutWorldNews() {
    if (_worldNews.empty()) return;
    const double now = Time::SinceStart();
    size_t oldest = _worldCount;
    int served = 0;
    for (auto& [connection, guest] : _guests) {
        if (!guest.isInWorld) continue;
        // TellWorldNews must be the last condition, since it sends and marks the news as heard. A
        // guest for whom there was nothing from others neither has to pause nor counts as served.
        if (guest.nextNews <= now && served < MostAtOnce && TellWorldNews(guest)) {
            guest.nextNews = now + WorldPause;
            ++served;
        }
        oldest = std::min(oldest, guest.worldHeard);
    }
    // The queue holds the last of all _worldCount messages. If 100 were said, 10 are queued and
    // the slowest guest has heard 94, then 6 are still needed and 10 - 6 = 4 can go. With nobody
    // in world chat the whole queue goes.
    const size_t known = _worldNews.size() - (_worldCount - oldest);
    _worldNews.erase(_worldNews.begin(), _worldNews.begin() + static_cast<ptrdiff_t>(known));
}

/// False when there is nothing new from others.
bool ChatServer::TellWorldNews(Guest& guest) {
    // With 100 said and 97 heard, the last 3 of the queue are fresh. There can't be more of them
    // than the queue has, because HandOutWorldNews drops only what all in world chat have heard.
    const size_t fresh = _worldCount - std::exchange(guest.worldHeard, _worldCount);
    bool isAnyTold = false;
    for (size_t i = _worldNews.size() - fresh; i < _worldNews.size(); ++i) {
        if (_worldNews[i].sender == guest.player) continue;
        Send(guest, _worldNews[i].packet);
        isAnyTold = true;
    }
    return isAnyTold;
}

void ChatServer::HandOut(const Text& conversation, const Said& said) {
    // It is written once, as all who hear it get the same text.
    std::string packet = MessagePacket(conversation, said).Write();
    if (conversation == Conversations::World) {
        _worldNews.push_back({said.sender, std::move(packet)});
        ++_worldCount;
        return;
    }
    // The teams are looked up once for the whole loop and not for each guest.
    const TeamList& teams = TeamList::Of(_folder);
    for (const auto& [connection, guest] : _guests)
        if (guest.player && guest.player != said.sender && MemberSince(guest, conversation, teams))
            Send(guest, packet);
}

void ChatServer::Send(const Guest& guest, const std::string& packet) {
    _host.Send(guest.connection, {reinterpret_cast<const uint8_t*>(packet.data()), packet.size()},
               Delivery::Sure);
}

// The connection is passed by value, because callers hand over the key of the very entry that is
// erased here. References to the guest are invalid afterwards. An unknown connection is ignored.
void ChatServer::SendAway(int connection) {
    const auto guest = _guests.find(connection);
    if (guest == _guests.end()) return;
    _conversations.online.erase(guest->second.player);
    _guests.erase(guest);
    _host.Close(connection);
}

void ChatServer::SendAwayStrangers() {
    // Each call sends away one at most, as the erasing ends the search. Further ones follow with
    // the next calls of Update.
    const auto stranger = std::ranges::find_if(
        _guests, [](const auto& each) { return !each.second.player && each.second.login.IsOverdue(); });
    if (stranger != _guests.end()) SendAway(stranger->first);
}
