/*
 * Keeps the players of one room, passes messages between their devices and leaves the rules of the
 * battle to a leader. Packets come in through Hear: events go to the leader, while properties and
 * unit states go straight to the other players. Update drives the leader, watches for a silent
 * master and forgets players who stayed away too long. A player who leaves either stays in the
 * list as inactive or is removed, and nearly all of this runs through Dismiss. Once IsOver is true
 * because the leader has failed, neither Update nor Hear may be called any more.
 */
#include "localserver/battle/rooms/BattleRoom.h"

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/RoomClient.h"

using namespace engine;
using namespace Photon;

namespace {

/// The longest time that an empty room waits for its players, in milliseconds.
constexpr int LongestWait = 60'000;

// The sender's number for the room's own events. SendToOthers leaves out the player with the given
// number, so with this one it reaches all players, as long as none of them has it.
constexpr int Server = RoomClient::RoomActorNr;

// The division by 1000.0 keeps fractions of a second: 1500 milliseconds are 1.5 seconds, not 1.
bool HasPassed(double since, int milliseconds) { return Time::SinceStart() - since > milliseconds / 1000.0; }

Bytes Introduction(const RoomPlayer& player) {
    return RoomMessage::Write(RoomOperation::Player, player.ActorNr, player.NickName, player.IsInactive,
                              player.CustomProperties);
}

}  // namespace

// An empty room waits at most 60 seconds: an option of 300000 is cut to 60000, and a smaller one
// is kept. The presence time starts at creation, so a room that nobody ever enters ends as well.
BattleRoom::BattleRoom(PacketHost& host, const Text& name, const Lobby& lobby, const RoomOptions& options,
                       const MakeLeader& makeLeader)
    : _host(host),
      _lobby(lobby),
      _searchable(options.CustomRoomPropertiesForLobby),
      _playerTtl(options.PlayerTtl),
      _emptyTtl(std::min(options.EmptyRoomTtl, LongestWait)),
      _lastUpdate(Time::SinceStart()),
      _lastPresence(_lastUpdate) {
    _room.Name = name;
    _room.MaxPlayers = options.MaxPlayers;
    _room.IsVisible = options.IsVisible;
    _room.IsOpen = options.IsOpen;
    _room.CustomProperties = options.CustomRoomProperties;
    // The leader is made last, because he may already look at the name, options and properties set
    // above.
    _leader = makeLeader(*this);
}

RoomProperties BattleRoom::Searchable() const {
    RoomProperties searchable;
    // Keys that the room has no value for are left out.
    for (const Text& key : _searchable)
        if (const auto found = _room.CustomProperties.find(key); found != _room.CustomProperties.end())
            searchable[key] = found->second;
    return searchable;
}

// Players who are away but may return still hold their places: with a maximum of 4, three present
// and one away leave no place free.
bool BattleRoom::HasFreePlace() const { return _room.IsOpen && std::ssize(_room.Players) < _room.MaxPlayers; }

bool BattleRoom::Expects(const Text& userId) const {
    const RoomPlayer* player = PlayerOf(userId);
    return player && player->IsInactive;
}

bool BattleRoom::IsLedBy(const Text& userId) const {
    const RoomPlayer* master = _room.FindPlayer(_room.MasterActorNr);
    // The maker keeps this right even after another player has become master.
    return userId == _makerId || (master && master->UserId == userId);
}

// The connection must not be 0, since players who are away have that number.
RoomPlayer* BattleRoom::PlayerAt(int connection) const {
    return Find([&](RoomPlayer& player) { return MemberOf(player).connection == connection; });
}
RoomPlayer* BattleRoom::PlayerOf(const Text& userId) const {
    return Find([&](const RoomPlayer& player) { return player.UserId == userId; });
}
RoomPlayer* BattleRoom::FirstPresent() const {
    return Find([](const RoomPlayer& player) { return !player.IsInactive; });
}

void BattleRoom::Enter(const Visitor& visitor) {
    // Both questions must be asked before Admit, which raises the last number and makes the
    // visitor present.
    const bool isMaker = _lastActorNr == 0;
    const bool isFirst = !FirstPresent();
    const Ref<RoomPlayer> player = Admit(visitor);
    if (isMaker) _makerId = visitor.userId;
    // This also holds when all players were away: the first to come back becomes master, whoever
    // was it before.
    if (isFirst) _room.MasterActorNr = player->ActorNr;
    // The newcomer gets the room before the leader hears of him, so whatever the leader then sends
    // him comes after the description of the room.
    ShowRoom(*player, isMaker);
    SendToOthers(player->ActorNr, Introduction(*player));
    // If the leader fails over a newcomer, only this player is removed, without a right to return,
    // and the room goes on.
    if (!Contain([&] { _leader->OnJoined(*player); })) SendAway(player->ActorNr);
}

/// Adds a player to the room. One who comes back is recognised by his id, whatever his device still knows.
Ref<RoomPlayer> BattleRoom::Admit(const Visitor& visitor) {
    // One who is found keeps his number, name and properties, and the visitor's new ones are
    // ignored. Only his connection is replaced, even if he still counts as present.
    Ref<RoomPlayer> player = PlayerOf(visitor.userId);
    if (!player) {
        // Players are added here only and always as Member, which is what allows the cast in
        // MemberOf.
        player = _room.Players.emplace_back(Make<Member>());
        player->ActorNr = ++_lastActorNr;
        player->UserId = visitor.userId;
        player->NickName = visitor.nickName;
        player->CustomProperties = visitor.properties;
    }
    MemberOf(*player).connection = visitor.connection;
    player->IsInactive = false;
    return player;
}

void BattleRoom::ShowRoom(RoomPlayer& newcomer, bool isMaker) const {
    Send(newcomer,
         RoomMessage::Write(RoomOperation::Entering, _room.Name, _room.MaxPlayers, _room.IsVisible,
                            _room.IsOpen, _room.CustomProperties, newcomer.ActorNr, _room.MasterActorNr));
    // The newcomer is in the list too, so he also receives his own description. Entered comes last
    // and closes the sequence.
    for (const auto& player : _room.Players) Send(newcomer, Introduction(*player));
    Send(newcomer, RoomMessage::Write(RoomOperation::Entered, isMaker));
}

void BattleRoom::Leave(int connection) {
    // The reference keeps the player alive for the leader, because Dismiss may remove him from the
    // list.
    const Ref<RoomPlayer> player = PlayerAt(connection);
    // With a waiting time of 0 he is removed at once. A negative one lets him return without a
    // limit of his own, since ForgetAbsent then does nothing.
    Dismiss(*player, _playerTtl != 0);
    Contain([&] { _leader->OnLeft(*player); });
}

void BattleRoom::GiveUp(const Text& userId) {
    if (const Ref<RoomPlayer> player = PlayerOf(userId)) Forget(*player);
    // When the maker goes elsewhere and nobody is left in the list, the room need not wait and is
    // over almost at once.
    if (userId == _makerId && _room.Players.empty()) _emptyTtl = 0;
}

// Unlike Leave and Forget, this does not report the departure to the leader through OnLeft.
void BattleRoom::SendAway(int actorNr) {
    if (const Ref<RoomPlayer> player = _room.FindPlayer(actorNr)) Dismiss(*player, false);
}

/// Removes a player, and tells him and the others.
void BattleRoom::Dismiss(RoomPlayer& player, bool mayReturn) {
    // The farewell needs the connection, so it has to go out before the connection is cleared. The
    // caller must hold a reference of his own, since the removal below may drop the list's last
    // one while the player is still in use.
    Send(player, RoomMessage::Write(RoomOperation::Left));
    MemberOf(player).connection = 0;
    MemberOf(player).leftAt = Time::SinceStart();
    player.IsInactive = mayReturn;
    if (!mayReturn) std::erase(_room.Players, &player);
    SendToOthers(player.ActorNr, RoomMessage::Write(RoomOperation::PlayerLeft, player.ActorNr, mayReturn));
    // The player is already inactive or removed here, so he can't be chosen as his own successor.
    // If nobody is present, the old number stays until Enter names a new master.
    const RoomPlayer* next = FirstPresent();
    if (player.ActorNr == _room.MasterActorNr && next) SetMaster(next->ActorNr);
}

void BattleRoom::SetMaster(int actorNr) {
    // From now on Drives judges by the new number, so states of the master's units are accepted
    // from the new master only.
    _room.MasterActorNr = actorNr;
    Tell(PlaneEventCode::ChangeMasterClient, actorNr);
}

/// Makes another player the master when the present one is silent, since his units would not move until he is
/// given up. Before there are any he may be slow: a battle among friends ends with its host.
void BattleRoom::ReplaceSilentMaster() {
    constexpr float Patience = 1.5f;
    const auto speaks = [&](const RoomPlayer& player) {
        return !player.IsInactive && Silence(player.ActorNr) < Patience;
    };
    RoomPlayer* master = _room.FindPlayer(_room.MasterActorNr);
    if (master && speaks(*master)) return;
    // Takes the first in the order of the list who is present and was heard within 1.5 seconds. If
    // nobody was, the master stays.
    if (const RoomPlayer* next = Find(speaks)) SetMaster(next->ActorNr);
}

void BattleRoom::Hear(int connection, ByteView packet) {
    // The connection must belong to a player of the room. The reference keeps him alive even if
    // the leader sends him away while handling his event.
    const Ref<RoomPlayer> sender = PlayerAt(connection);
    const RoomMessage message(packet);
    switch (message.Operation()) {
        case RoomOperation::Event:
            return HearEvent(*sender, message);
        case RoomOperation::PlayerProperties:
            // The new properties replace the old ones completely, so a key that is not sent is
            // gone.
            std::tie(sender->CustomProperties) = message.Read<RoomProperties>();
            return SendToOthers(sender->ActorNr,
                                RoomMessage::Write(RoomOperation::PlayerProperties, sender->ActorNr,
                                                   sender->CustomProperties));
        case RoomOperation::States:
            // States from a device that does not drive the units are dropped without an error,
            // because they are normal shortly after a change of master.
            if (Drives(*sender, UnitStates(message.Content())))
                SendToOthers(sender->ActorNr, packet, Delivery::Fast);
            return;
        default:
            throw Error(Format("a room does not handle the operation {0}", message.Operation()));
    }
}

void BattleRoom::HearEvent(RoomPlayer& sender, const RoomMessage& message) {
    const auto [code, content] = message.Read<uint8_t, Boxed>();
    // This error goes to the caller, while an error of the leader below is contained and the room
    // goes on. The event is not passed on here; other players get it only if the leader does so.
    if (PlaneEventCode::IsServersOnly(code)) throw Error(Format("only the server may send event {0}", code));
    Contain([&] { _leader->OnEvent(sender, code, content); });
}

/// Whether the sender drives all of these units. After a change, the last driver may still send some states.
bool BattleRoom::Drives(const RoomPlayer& sender, UnitStates states) const {
    int viewId;
    ByteView state;
    // A single unit of another driver is enough to refuse the whole packet. A packet without units
    // passes.
    while (states.Next(viewId, state))
        if (UnitStates::DriverNr(viewId, _room.MasterActorNr) != sender.ActorNr) return false;
    return true;
}

void BattleRoom::Update() {
    const double now = Time::SinceStart();
    const auto seconds = static_cast<float>(now - std::exchange(_lastUpdate, now));
    // The silences are measured first, because the choice of a master and the leader read them
    // through Silence. For players who are away the last value stays.
    for (const auto& player : _room.Players)
        if (!player->IsInactive) MemberOf(*player).silence = _host.Silence(MemberOf(*player).connection);
    if (_leader->NeedsMaster()) ReplaceSilentMaster();
    // After Close there is no leader any more, so the rest is skipped.
    if (!Contain([&] { _leader->Update(seconds); })) return Close();
    if (FirstPresent()) _lastPresence = now;
    ForgetAbsent();
}

void BattleRoom::ForgetAbsent() {
    if (_playerTtl < 0) return;
    // Only one player is forgotten per call, and others whose time is up follow in the next
    // updates.
    const Ref<RoomPlayer> gone = Find([&](RoomPlayer& player) {
        return player.IsInactive && HasPassed(MemberOf(player).leftAt, _playerTtl);
    });
    if (gone) Forget(*gone);
}

void BattleRoom::Forget(RoomPlayer& absent) {
    // The leader may hear of the same player twice: from Leave while he is inactive and may
    // return, and from here when he is inactive no more and out of the list.
    Dismiss(absent, false);
    Contain([&] { _leader->OnLeft(absent); });
}

/// Ends the room when its leader has failed, since he would fail again and again.
void BattleRoom::Close() {
    Log::Warning(Format("the room {0} is closed, since its leader can't go on", _room.Name));
    while (!_room.Players.empty()) Dismiss(*Ref<RoomPlayer>(_room.Players.back()), false);
    // IsOver is true from here on, whatever the waiting times say.
    _leader = nullptr;
}

bool BattleRoom::IsOver() const {
    // With an empty list the room's own waiting time counts. While somebody may still return it is
    // 60 seconds, even if the players' waiting time is longer or without limit.
    const int patience = _room.Players.empty() ? _emptyTtl : LongestWait;
    return !_leader || (!FirstPresent() && HasPassed(_lastPresence, patience));
}

float BattleRoom::Silence(int actorNr) const {
    RoomPlayer* player = _room.FindPlayer(actorNr);
    // An unknown number counts as not silent.
    return player ? MemberOf(*player).silence : 0;
}

void BattleRoom::Tell(uint8_t code, const Boxed& content) { PassOn(Server, code, content); }

void BattleRoom::TellPlayer(int actorNr, uint8_t code, const Boxed& content) {
    // A message for a number that is no longer in the room is dropped.
    if (RoomPlayer* player = _room.FindPlayer(actorNr))
        Send(*player, RoomMessage::Write(RoomOperation::Event, code, content, Server));
}

void BattleRoom::PassOn(int senderNr, uint8_t code, const Boxed& content) {
    SendToOthers(senderNr, RoomMessage::Write(RoomOperation::Event, code, content, senderNr));
}

void BattleRoom::ChangeProperties(const RoomProperties& changed) {
    // Values are added or replaced, never removed, and the devices get only the changed ones
    // together with the open state.
    for (const auto& [key, value] : changed) _room.CustomProperties[key] = value;
    SendToOthers(Server, RoomMessage::Write(RoomOperation::RoomProperties, _room.IsOpen, changed));
}

void BattleRoom::SetOpen(bool isOpen) {
    _room.IsOpen = isOpen;
    // An empty change still carries the open state, which is all that has to be sent.
    ChangeProperties({});
}

void BattleRoom::Send(RoomPlayer& player, ByteView packet, Delivery delivery) const {
    _host.Send(MemberOf(player).connection, packet, delivery);
}

void BattleRoom::SendToOthers(int actorNr, ByteView packet, Delivery delivery) const {
    for (const auto& player : _room.Players)
        if (player->ActorNr != actorNr) Send(*player, packet, delivery);
}
