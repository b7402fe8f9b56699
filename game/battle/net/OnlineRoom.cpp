/*
 * Speaks with a room server in messages over a PacketHost. Requests only queue their messages in
 * _unsent; Update has to run regularly to read the news, obey it and send the queue. The way in is
 * Greet, LogIn and LoggedIn, then one request through Ask, then Entering and Entered. _host lasts
 * from Connect to End and _room from Enter to Leave, but a listener told of something may end
 * either. Units' states bypass the queue.
 */
#include "game/battle/net/OnlineRoom.h"

#include "engine/data/Format.h"
#include "engine/scene/Time.h"
#include "game/battle/net/PhotonParams.h"
#include "game/battle/net/RoomClock.h"
#include "game/battle/net/UnitStates.h"
#include "game/common/DeviceSignature.h"
#include "game/common/GameConfig.h"
#include "game/common/Identifys.h"

using namespace engine;

namespace Photon {
namespace {

/// How often the server is asked for its time. The quickest answer is believed.
constexpr int ClockTries = 5;

/// Seconds without an answer after which the connection is lost.
constexpr float Patience = 10;

/// Whether something that happens so many times a second is due now. If so, `last` becomes the present time.
bool IsDue(double& last, int timesPerSecond) {
    // At 10 times a second, a call 0.05 s after the last is refused and one after 0.13 s is
    // accepted. The next wait counts from that call, so a late frame is not made up for.
    const double now = Time::SinceStart();
    if (now - last < 1.0 / timesPerSecond) return false;
    last = now;
    return true;
}

}  // namespace

// Only starts the connection: the state stays Connecting until LoggedIn arrives. Fails while there
// is a host, even one that is still connecting.
bool OnlineRoom::Connect(const Text& serverAddress, int port) {
    if (_host) return false;
    _host = Make<PacketHost>(
        PacketOptions{.hasChecksums = PhotonParams::Inst().CrcCheckEnabled, .patience = Patience});
    _server = _host->Connect(serverAddress.Str(), port);
    _masterServerAddress = Format("{0}:{1}", serverAddress, port);
    Change(ClientState::Connecting);
    return true;
}

void OnlineRoom::Disconnect() {
    if (_host) End();
}

// True means only that the request is queued; Entering or Failed brings the outcome.
bool OnlineRoom::CreateRoom(const Text& name, const RoomOptions& options, const Text& lobby) {
    return Ask(RoomOperation::CreateRoom, name, options.MaxPlayers, options.IsVisible, options.IsOpen,
               options.EmptyRoomTtl, options.PlayerTtl, options.CustomRoomProperties, lobby,
               options.CustomRoomPropertiesForLobby);
}

bool OnlineRoom::JoinRoom(const Text& name, bool isReturn) {
    return Ask(RoomOperation::JoinRoom, name, isReturn);
}

bool OnlineRoom::JoinRandomRoom(const Text& lobby, const Text& sqlLobbyFilter) {
    return Ask(RoomOperation::JoinRandomRoom, lobby, sqlLobbyFilter);
}

template <class... Values>
bool OnlineRoom::Ask(RoomOperation request, const Values&... values) {
    // One request at a time: _isAsking stays set until Enter, TellFailure or End clears it.
    if (State() != ClientState::ConnectedToMaster || _isAsking) return false;
    _isAsking = true;
    // Queued ahead of the request, so that the server has the current name and properties first.
    Send(RoomOperation::Introduce, LocalPlayer()->NickName, LocalPlayer()->CustomProperties);
    Send(request, values...);
    return true;
}

// Drops the room without waiting for the server. The state stays Leaving until the Left message,
// and Ask refuses requests until then.
bool OnlineRoom::LeaveRoom() {
    if (!IsInRoom()) return false;
    Send(RoomOperation::LeaveRoom);
    Leave();
    Change(ClientState::Leaving);
    return true;
}

void OnlineRoom::Raise(uint8_t code, const Boxed& content) {
    if (IsInRoom()) Send(RoomOperation::Event, code, content);
}

void OnlineRoom::ChangePlayerProperties(const RoomProperties& changed) {
    // Outside a room the change is merged too, and the next Ask introduces the player with it. In
    // a room the server gets the whole set, listeners only the change.
    for (const auto& [key, value] : changed) LocalPlayer()->CustomProperties[key] = value;
    if (!IsInRoom()) return;
    Send(RoomOperation::PlayerProperties, LocalPlayer()->CustomProperties);
    Tell(&IRoomListener::OnPhotonPlayerPropertiesChanged, Ref<RoomPlayer>(LocalPlayer()), changed);
}

/// Makes a player the master when the server has told so.
void OnlineRoom::SetMasterClient(int actorNr) {
    RoomPlayer* master = _room ? _room->FindPlayer(actorNr) : nullptr;
    if (!master) return;
    _room->MasterActorNr = actorNr;
    Tell(&IRoomListener::OnMasterClientSwitched, Ref<RoomPlayer>(master));
}

void OnlineRoom::FetchServerTimestamp() {
    // Starts a new series. With the greatest number as the quickest time, the first answer is
    // accepted however slow it was.
    _clocksLeft = ClockTries;
    _quickestClock = std::numeric_limits<double>::max();
}

void OnlineRoom::Observe(int viewId, IObserved* unit) {
    // The cast gives null for a null unit or one that is not Shared, and SendStates and ReadStates
    // skip such a view.
    _views[viewId] = {dynamic_cast<Shared*>(unit), unit};
}

int OnlineRoom::RoundTripTime() const { return _host ? _host->RoundTripTime(_server) : 0; }
float OnlineRoom::Silence() const { return _host ? _host->Silence(_server) : 0; }
double OnlineRoom::ServerTime() const { return Time::SinceStart() + _serverAhead; }

void OnlineRoom::Update() {
    // The server has given up a device that slept for so long. What has piled up since then is out of date.
    if (Silence() > Patience) return Lose();
    // The local reference keeps the host alive while its news is handled. Comparing it with _host
    // also stops the loop when a listener has connected anew.
    const auto host = _host;
    while (host && host == _host) {  // a message's listener may end this connection
        const auto news = host->Next();
        if (!news) break;
        Contain([&] { Receive(*news); });
    }
    if (_host && IsDue(_lastSent, SendRate)) SendWhatIsDue();
}

void OnlineRoom::SendWhatIsDue() {
    // One question per sending, so that the tries measure different round trips. The server
    // returns the time it was sent, so none has to be remembered here.
    if (_clocksLeft > 0) {
        --_clocksLeft;
        Send(RoomOperation::Clock, RoomClock::ToMilliseconds(Time::SinceStart()));
    }
    for (const Bytes& message : std::exchange(_unsent, {})) _host->Send(_server, message, Delivery::Sure);
    // Reached only when SendRate is due, so states never go out more often than that. Outside a
    // room IsDue does not run and _lastStates stays as it is.
    if (IsInRoom() && IsDue(_lastStates, SerializeRate)) SendStates();
    _host->Flush();
}

void OnlineRoom::SendStates() {
    const auto now = static_cast<uint32_t>(RoomClock::ToMilliseconds(ServerTime()));
    UnitStates::Begin(now, _states);
    // The size with nothing but the beginning: if no unit adds to it, nothing is sent.
    const size_t empty = _states.size();
    for (const auto& [viewId, view] : _views) {
        // Each device sends only the units that its own player drives, which DriverNr tells from
        // the view's id and the master's number.
        if (!view.unit || UnitStates::DriverNr(viewId, _room->MasterActorNr) != LocalPlayer()->ActorNr)
            continue;
        // The buffer is reused, so the previous unit's bytes have to go first.
        _state.clear();
        FieldStream stream(_state);
        view.observed->SerializeState(stream, now);
        if (!_state.empty()) UnitStates::Add(viewId, _state, _states);
    }
    if (_states.size() > empty) _host->Send(_server, _states, Delivery::Fast);
}

void OnlineRoom::ReadStates(const RoomMessage& message) {
    UnitStates states(message.Content());
    int viewId;
    ByteView state;
    while (states.Next(viewId, state)) {
        const auto found = _views.find(viewId);
        // A state may come for a unit that is not observed here; it is skipped and the next one
        // read.
        if (found == _views.end() || !found->second.unit) continue;
        FieldStream stream(state);
        found->second.observed->SerializeState(stream, states.SentAt());
    }
}

void OnlineRoom::Receive(const PacketNews& news) {
    switch (news.kind) {
        case PacketNews::Connected:
            // Nothing to do yet: the login waits for the server's Greet.
            return;
        case PacketNews::Received:
            return Obey(RoomMessage(news.bytes));
        case PacketNews::Closed:
            return Lose();
    }
}

void OnlineRoom::Obey(const RoomMessage& message) {
    switch (message.Operation()) {
        case RoomOperation::Greet:
            // The signature depends on the text of the greeting, so the login cannot be sent any
            // earlier.
            return Send(
                RoomOperation::LogIn, LocalPlayer()->UserId, GameFramework::GameConfig::Version(),
                DeviceSignature::OfRoomNumber(Identifys::DeviceSecret(), std::get<0>(message.Read<Text>())));
        case RoomOperation::LoggedIn:
            // A listener can ask for a room from ConnectedToMaster on, but not yet in
            // OnConnectedToPhoton, which comes before the change.
            FetchServerTimestamp();
            Tell(&IRoomListener::OnConnectedToPhoton);
            Change(ClientState::ConnectedToMaster);
            return Tell(&IRoomListener::OnConnectedToMaster);
        case RoomOperation::Refused:
            return Tell(&IRoomListener::OnCustomAuthenticationFailed, std::get<0>(message.Read<Text>()));
        case RoomOperation::Failed:
            return TellFailure(message);
        case RoomOperation::Entering:
            return Enter(message);
        case RoomOperation::Entered:
            Change(ClientState::Joined);
            if (std::get<0>(message.Read<bool>())) Tell(&IRoomListener::OnCreatedRoom);
            return Tell(&IRoomListener::OnJoinedRoom);
        case RoomOperation::Left:
            // Does nothing after LeaveRoom, which has dropped the room already; it counts when the
            // server sends Left unasked.
            Leave();
            return Change(ClientState::ConnectedToMaster);
        case RoomOperation::Clock:
            return FollowClock(message);
        default:
            // Messages of a room can still arrive after LeaveRoom. ObeyInRoom uses _room
            // unchecked, so they are dropped here.
            if (_room) ObeyInRoom(message);
    }
}

void OnlineRoom::ObeyInRoom(const RoomMessage& message) {
    switch (message.Operation()) {
        case RoomOperation::Player:
            return AddPlayer(message);
        case RoomOperation::PlayerLeft:
            return RemovePlayer(message);
        case RoomOperation::PlayerProperties:
            return ChangeProperties(message);
        case RoomOperation::RoomProperties: {
            const auto [isOpen, changed] = message.Read<bool, RoomProperties>();
            _room->IsOpen = isOpen;
            // Merges the changed keys, whereas ChangeProperties replaces a player's whole set.
            for (const auto& [key, value] : changed) _room->CustomProperties[key] = value;
            return Tell(&IRoomListener::OnPhotonCustomRoomPropertiesChanged, changed);
        }
        case RoomOperation::Event: {
            const auto [code, content, sender] = message.Read<uint8_t, Boxed, int>();
            return CallEvent(code, content, sender);
        }
        case RoomOperation::States:
            return ReadStates(message);
        default:
            Log::Warning(Format("the room's server has sent the operation {0}, which players do not handle",
                                message.Operation()));
    }
}

void OnlineRoom::Enter(const RoomMessage& message) {
    const auto [name, maxPlayers, isVisible, isOpen, properties, actorNr, masterNr] =
        message.Read<Text, int, bool, bool, RoomProperties, int, int>();
    _isAsking = false;
    _room = Make<Photon::Room>();
    _room->Name = name;
    _room->MaxPlayers = maxPlayers;
    _room->IsVisible = isVisible;
    _room->IsOpen = isOpen;
    _room->CustomProperties = properties;
    _room->MasterActorNr = masterNr;
    // The list holds the local player's own object, so the number set next applies there too.
    _room->Players = {LocalPlayer()};
    LocalPlayer()->ActorNr = actorNr;
    // Comes last, so that listeners find the room filled in.
    Change(ClientState::Joining);
}

void OnlineRoom::AddPlayer(const RoomMessage& message) {
    const auto [actorNr, nickName, isInactive, properties] = message.Read<int, Text, bool, RoomProperties>();
    // A number that is already known keeps its object, as when an inactive player returns.
    Ref<RoomPlayer> player = _room->FindPlayer(actorNr);
    if (!player) player = _room->Players.emplace_back(Make<RoomPlayer>());
    player->ActorNr = actorNr;
    player->NickName = nickName;
    player->IsInactive = isInactive;
    player->CustomProperties = properties;
    // Players added before the entry is complete are not announced as newcomers.
    if (IsInRoom()) Tell(&IRoomListener::OnPhotonPlayerConnected, player);
}

void OnlineRoom::RemovePlayer(const RoomMessage& message) {
    const auto [actorNr, mayReturn] = message.Read<int, bool>();
    // Keeps the player alive for the listeners once he is erased from the list. One who may return
    // stays in it as inactive.
    const Ref<RoomPlayer> player = _room->FindPlayer(actorNr);
    if (!player) return;
    player->IsInactive = mayReturn;
    if (!mayReturn) std::erase(_room->Players, player);
    Tell(&IRoomListener::OnPhotonPlayerDisconnected, player);
}

void OnlineRoom::ChangeProperties(const RoomMessage& message) {
    const auto [actorNr, properties] = message.Read<int, RoomProperties>();
    const Ref<RoomPlayer> player = _room->FindPlayer(actorNr);
    if (!player) return;
    player->CustomProperties = properties;
    Tell(&IRoomListener::OnPhotonPlayerPropertiesChanged, player, properties);
}

/// The request counts as ended before anybody hears of its failure, so that a listener can make the next one.
void OnlineRoom::TellFailure(const RoomMessage& message) {
    const auto [request, code, text] = message.Read<uint8_t, int, Text>();
    _isAsking = false;
    const RoomError error{code, text};
    // No state change goes with a failure, so these notices are the only sign of it.
    switch (static_cast<RoomOperation>(request)) {
        case RoomOperation::CreateRoom:
            return Tell(&IRoomListener::OnPhotonCreateRoomFailed, error);
        case RoomOperation::JoinRoom:
            return Tell(&IRoomListener::OnPhotonJoinRoomFailed, error);
        default:
            return Tell(&IRoomListener::OnPhotonRandomJoinFailed, error);
    }
}

/// Sets the clock by the server's. The answer is assumed to have taken half of the time for both ways.
void OnlineRoom::FollowClock(const RoomMessage& message) {
    // For example, asked at 10.00 s and answered at 10.08 s, it took 0.08 s. If the server says
    // 50.00 s, its clock now shows about 50.04 s, so _serverAhead becomes 39.96.
    const auto [asked, server] = message.Read<int, int>();
    const double now = Time::SinceStart();
    const double took = now - RoomClock::ClosestTo(now, asked);
    // The shorter the round trip, the less the halving can be wrong, so slower answers are
    // ignored.
    if (took > _quickestClock) return;
    _quickestClock = took;
    _serverAhead = RoomClock::ClosestTo(ServerTime(), server) + took / 2 - now;
}

void OnlineRoom::Lose() {
    // Has to be read before End changes the state.
    if (State() == ClientState::Connecting)
        Tell(&IRoomListener::OnFailedToConnectToPhoton, Text("the server does not answer"));
    else
        Tell(&IRoomListener::OnConnectionFail, Text("the connection to the server is lost"));
    // A listener may have disconnected by now, and End uses _host unchecked.
    if (_host) End();
}

void OnlineRoom::End() {
    // Hands over what was still waiting for SendRate, such as a LeaveRoom queued just before.
    for (const Bytes& message : std::exchange(_unsent, {})) _host->Send(_server, message, Delivery::Sure);
    // Cleared before the notices, so that Connect works again from within
    // OnDisconnectedFromPhoton.
    _host = nullptr;
    _isAsking = false;
    Leave();
    Change(ClientState::Disconnected);
    Tell(&IRoomListener::OnDisconnectedFromPhoton);
}

void OnlineRoom::Leave() {
    // LeaveRoom, Left and End may follow one another; this check lets OnLeftRoom come once per
    // room.
    if (!_room) return;
    _room = nullptr;
    // Units have to be observed anew in the next room.
    _views.clear();
    LocalPlayer()->ActorNr = -1;
    Tell(&IRoomListener::OnLeftRoom);
}

}  // namespace Photon
