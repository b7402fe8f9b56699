/*
 * Connects devices with rooms: it logs them in, finds or opens a room for them and from then on
 * hands their packets to that room. Update drives everything, with Hear taking each piece of news
 * and Obey choosing who handles a message. _guests holds the connected devices and _rooms the open
 * rooms; which guest is in which room is not stored here but asked of the rooms. Errors thrown
 * while a packet is handled end in Hear, which sends that device away.
 */
#include "localserver/battle/rooms/RoomServer.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/net/IRoomListener.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/RoomClock.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/common/Identifys.h"
#include "localserver/battle/rooms/RoomFilter.h"

using namespace engine;
using namespace Photon;

namespace {

constexpr int MostGuests = 512;
constexpr int MostPlayers = 8;  // the most players in a room
/// The limit for the properties of a new room and all else that is said of it, in bytes. In memory they can
/// take up forty times as much.
constexpr size_t LongestRoom = 2 * 1024;
/// When a player comes with another connection, his old device counts as gone if it was silent for so many
/// seconds.
constexpr float StillThere = 2;

/// A name for a room. Clients recognise those that the server has chosen by their form: groups of 8, 4, 4, 4
/// and 12 digits.
Text NewName() {
    std::string name = Identifys::NewUuid().Str();
    // Goes from the back to the front, so that an inserted dash does not shift the places that are
    // still to come.
    for (const int place : {20, 16, 12, 8}) name.insert(place, "-");
    return name;
}

}  // namespace

// The options are read for _host before they are moved into _options. This holds because _host is
// declared first in the class; the order there must stay.
RoomServer::RoomServer(int port, MakeLeader makeLeader, RoomServerOptions options)
    : _host({.address = options.address,
             .port = port,
             .maxConnections = MostGuests,
             .maxPerAddress = options.maxPerAddress,
             .hasChecksums = PhotonParams::Inst().CrcCheckEnabled}),
      _makeLeader(std::move(makeLeader)),
      _options(std::move(options)) {}

void RoomServer::Update() {
    while (const auto news = _host.Next()) Hear(*news);
    // Comes after the news, so that a login that has just arrived still counts.
    SendAwayStrangers();
    for (const auto& room : _rooms) room->Update();
    // Rooms are removed after the loop over them, because erasing within it would invalidate its
    // iterator.
    std::erase_if(_rooms, [](const auto& room) { return room->IsOver(); });
    _host.Flush();
}

bool RoomServer::MayCallOff(const Text& userId, const Text& roomName) const {
    const BattleRoom* room = FindRoom(roomName);
    return !room || room->IsLedBy(userId);
}

void RoomServer::Hear(const PacketNews& news) {
    // Makes an entry for a connection that is still unknown. The reference stays valid while
    // others are added, but not after SendAway for this connection.
    Guest& guest = _guests[news.connection];
    switch (news.kind) {
        case PacketNews::Connected:
            guest.connection = news.connection;
            // The number goes out first because the device has to sign it for its login.
            return Send(guest, RoomOperation::Greet, guest.login.Number());
        case PacketNews::Closed:
            return SendAway(news.connection);
        case PacketNews::Received:
            // Reading a malformed message throws. Catching it here costs one device its
            // connection, while the rooms and the other guests go on.
            try {
                // Comes before Obey, so that a device over its limit is stopped before its packet
                // is read.
                guest.login.CheckAmount(news.bytes.size());
                Obey(guest, news.bytes);
            } catch (const std::exception& error) {
                Log::Warning(Format("player {0} is sent away: {1}", guest.userId, error.what()));
                SendAway(news.connection);
            }
    }
}

void RoomServer::Obey(Guest& guest, ByteView packet) {
    const RoomMessage message(packet);
    if (message.Operation() == RoomOperation::LogIn) return LogIn(guest, message);
    if (guest.userId.IsNone()) throw Error("the device has not logged in");
    // Sends the device's own number back with the server's time. This is answered before the room
    // is looked up, so it works the same inside and outside a room.
    if (message.Operation() == RoomOperation::Clock)
        return Send(guest, RoomOperation::Clock, std::get<0>(message.Read<int>()),
                    RoomClock::ToMilliseconds(Time::SinceStart()));
    // A guest in a room cannot create or join another, since all his messages except LeaveRoom go
    // to that room. He has to leave first.
    BattleRoom* room = RoomOf(guest.connection);
    if (!room)
        ObeyOutside(guest, message);
    else if (message.Operation() == RoomOperation::LeaveRoom)
        room->Leave(guest.connection);
    else
        room->Hear(guest.connection, packet);
}

void RoomServer::ObeyOutside(Guest& guest, const RoomMessage& message) {
    switch (message.Operation()) {
        case RoomOperation::Introduce:
            std::tie(guest.nickName, guest.properties) = message.Read<Text, RoomProperties>();
            return;
        case RoomOperation::CreateRoom:
            return CreateRoom(guest, message);
        case RoomOperation::JoinRoom:
            return JoinRoom(guest, message);
        case RoomOperation::JoinRandomRoom:
            return JoinRandomRoom(guest, message);
        default:
            return;  // he was sent away from a room just before
    }
}

void RoomServer::LogIn(Guest& guest, const RoomMessage& message) {
    const auto [userId, version, signature] = message.Read<Text, Text, Text>();
    Identifys::CheckUserId(userId);
    // Without an accepts function everybody passes.
    const bool isAccepted = !_options.accepts || _options.accepts(userId, guest.login.Number(), signature);
    // IsTaken comes last because it may close the player's old connection. A device that was not
    // accepted must not be able to cause that. The first test refuses a second login on the same
    // connection.
    if (guest.userId.IsNone() && isAccepted && !IsTaken(userId)) {
        guest.userId = userId;
        guest.version = version;
        return Send(guest, RoomOperation::LoggedIn);
    }
    Send(guest, RoomOperation::Refused,
         Text(isAccepted ? "the player is here already" : "this device has no such player"));
    // Erases the guest, so the reference must not be used after this.
    SendAway(guest.connection);
}

/// Whether the player is connected already. His old connection may be lost without being noticed yet.
bool RoomServer::IsTaken(const Text& userId) {
    // There can be one match at most, since an id is given to a guest only after this check.
    const auto found = std::find_if(_guests.begin(), _guests.end(),
                                    [&](const auto& each) { return each.second.userId == userId; });
    if (found == _guests.end()) return false;
    // An old device heard 1.5 seconds ago keeps its place and the new one is refused. After 2.5
    // seconds of silence the old one is sent away, which also takes it out of its room before the
    // new one comes.
    if (_host.Silence(found->first) < StillThere) return true;
    SendAway(found->first);
    return false;
}

void RoomServer::CreateRoom(const Guest& guest, const RoomMessage& message) {
    // The size is checked before the content is read, because the properties take up far more
    // memory once they are unpacked.
    if (message.Content().size() > LongestRoom) throw Error("a room with too many properties");
    RoomOptions options;
    Text name, lobby;
    std::tie(name, options.MaxPlayers, options.IsVisible, options.IsOpen, options.EmptyRoomTtl,
             options.PlayerTtl, options.CustomRoomProperties, lobby, options.CustomRoomPropertiesForLobby) =
        message.Read<Text, int, bool, bool, int, int, RoomProperties, Text, std::vector<Text>>();
    if (options.MaxPlayers < 1 || options.MaxPlayers > MostPlayers)
        throw Error(Format("a room cannot have {0} players", options.MaxPlayers));
    // Somebody may have opened a room for him since he has searched.
    const auto search =
        Extensions::TryGet(guest.properties, PlayerPropertyKey::SqlLobbyFilter, std::vector<Text>());
    // The filters are tried in their order and the first match wins, so two players who search at
    // the same moment meet instead of each waiting in a room of his own. An invisible room is
    // opened without this search.
    if (options.IsVisible)
        for (const Text& filter : search)
            if (BattleRoom* room = FindRoom(guest, lobby, filter)) return Enter(*room, guest);
    if (name.IsNone()) name = NewName();
    // Names are unique across all versions and lobbies, as the search by name looks at neither.
    if (FindRoom(name)) return Refuse(guest, message, RoomError::NameIsTaken, "there is a room of this name");
    _rooms.push_back(std::make_unique<BattleRoom>(_host, name, BattleRoom::Lobby{guest.version, lobby},
                                                  options, _makeLeader));
    Enter(*_rooms.back(), guest);
}

void RoomServer::JoinRoom(const Guest& guest, const RoomMessage& message) {
    const auto [name, isReturn] = message.Read<Text, bool>();
    BattleRoom* room = FindRoom(name);
    // A room of another version is reported like one that does not exist.
    if (!room || room->FoundIn().version != guest.version)
        return Refuse(guest, message, RoomError::NoSuchRoom, "there is no such room");
    const bool isExpected = room->Expects(guest.userId);
    // A player whom the room expects gets in without a free place. One who says that he returns
    // but is not expected is refused even if there is room, so he does not slip into a battle as a
    // newcomer.
    if (isExpected || (!isReturn && room->HasFreePlace())) return Enter(*room, guest);
    Refuse(guest, message, RoomError::IsClosed, "the room has no place for him");
}

void RoomServer::JoinRandomRoom(const Guest& guest, const RoomMessage& message) {
    const auto [lobby, filter] = message.Read<Text, Text>();
    if (BattleRoom* room = FindRoom(guest, lobby, filter)) return Enter(*room, guest);
    Refuse(guest, message, RoomError::NoMatch, "no room suits him");
}

/// Brings a guest into a room. He has only one: those that he has left don't wait for him any longer.
void RoomServer::Enter(BattleRoom& room, const Guest& guest) {
    for (const auto& other : _rooms)
        if (other.get() != &room) other->GiveUp(guest.userId);
    room.Enter(guest);
}

void RoomServer::Refuse(const Guest& guest, const RoomMessage& request, int code, const char* why) {
    // Names the refused request, so that the device can tell which of them has failed.
    Send(guest, RoomOperation::Failed, static_cast<uint8_t>(request.Operation()), code, Text(why));
}

void RoomServer::SendAway(int connection) {
    // The room hears of it while the guest and his connection still exist. The connection is
    // passed by value, so callers may take it from the very map entry that is erased here.
    if (BattleRoom* room = RoomOf(connection)) room->Leave(connection);
    _guests.erase(connection);
    _host.Close(connection);
}

void RoomServer::SendAwayStrangers() {
    const auto stranger = std::find_if(_guests.begin(), _guests.end(), [](const auto& each) {
        return each.second.userId.IsNone() && each.second.login.IsOverdue();
    });
    // Sends away one at a time, because erasing would spoil the search. Others who are overdue
    // follow in the next calls of Update.
    if (stranger != _guests.end()) SendAway(stranger->first);
}

BattleRoom* RoomServer::RoomOf(int connection) const {
    const auto found = std::find_if(_rooms.begin(), _rooms.end(),
                                    [&](const auto& room) { return room->IsHere(connection); });
    return found != _rooms.end() ? found->get() : nullptr;
}

BattleRoom* RoomServer::FindRoom(const Text& name) const {
    const auto found = std::find_if(_rooms.begin(), _rooms.end(),
                                    [&](const auto& room) { return room->Room().Name == name; });
    return found != _rooms.end() ? found->get() : nullptr;
}

BattleRoom* RoomServer::FindRoom(const Guest& guest, const Text& lobby, const Text& filter) const {
    // Read once for the whole search. A malformed filter makes it end without a room.
    const RoomFilter suits(filter);
    const auto found = std::find_if(_rooms.begin(), _rooms.end(), [&](const auto& room) {
        // The cheap conditions come before the filter. Rooms are kept in the order of their
        // opening, so the oldest that suits is filled first.
        const bool isOffered = room->Room().IsVisible && room->HasFreePlace() && room->HasAnybody() &&
                               room->FoundIn() == BattleRoom::Lobby{guest.version, lobby};
        return isOffered && suits.Suits(room->Searchable());
    });
    return found != _rooms.end() ? found->get() : nullptr;
}
