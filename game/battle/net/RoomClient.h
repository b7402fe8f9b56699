#pragma once

#include "engine/core/Event.h"
#include "engine/core/PerRun.h"
#include "game/battle/net/IRoomListener.h"

namespace Photon {

/// The way into the rooms in which all battles take place: one of this device, or one on a server. Whatever
/// goes through it can travel as bytes (see RoomValue).
class RoomClient : public engine::Shared {
public:
    using EventCalls = engine::Event<uint8_t, const engine::Boxed&, int>;

    /// The sender's number in events that come from the room itself.
    static constexpr int RoomActorNr = 0;

    /// The client in use. It has a room of this device until somebody calls Use.
    static engine::Ref<RoomClient> Inst();
    /// Replaces the client in use, which disconnects, and is not heard any more.
    static void Use(const engine::Ref<RoomClient>& client);
    static void SetListener(IRoomListener* listener) { *_listener = listener; }
    /// Calls for each event of the room, with its PlaneEventCode, its content, and its sender.
    static EventCalls& OnEventCall() { return *_eventCalls; }

    RoomClient();

    virtual bool IsOffline() const = 0;
    ClientState State() const { return _state; }
    Photon::ConnectionState ConnectionState() const { return ConnectionOf(_state); }
    static Photon::ConnectionState ConnectionOf(ClientState state);
    bool IsConnected() const { return ConnectionState() == Photon::ConnectionState::Connected; }
    bool IsInRoom() const { return _state == ClientState::Joined; }
    /// For example "127.0.0.1:5055"; empty before the first connection.
    const engine::Text& MasterServerAddress() const { return _masterServerAddress; }
    /// The player of this device. He also exists outside of a room.
    RoomPlayer* LocalPlayer() const { return _localPlayer; }
    /// None outside of a room.
    Photon::Room* Room() const { return _room; }
    bool IsMaster() const { return _room && _room->MasterActorNr == _localPlayer->ActorNr; }

    // Requests are false when they cannot be made now. Otherwise the listener hears how they end, perhaps
    // before this returns.
    virtual bool Connect(const engine::Text& serverAddress, int port) = 0;
    virtual void Disconnect() = 0;
    /// Without a name the server chooses one, and without a lobby the room is in the usual one.
    virtual bool CreateRoom(const engine::Text& name, const RoomOptions& options,
                            const engine::Text& lobby) = 0;
    virtual bool JoinRoom(const engine::Text& name, bool isReturn) = 0;
    virtual bool JoinRandomRoom(const engine::Text& lobby, const engine::Text& sqlLobbyFilter) = 0;
    /// The player leaves the room, but counts as inactive there and may come back.
    virtual bool LeaveRoom() = 0;

    /// Sends an event to the room. All events arrive, in order.
    virtual void Raise(uint8_t code, const engine::Boxed& content) = 0;
    virtual void ChangePlayerProperties(const RoomProperties& changed) = 0;
    virtual void SetMasterClient(int actorNr) = 0;
    virtual void FetchServerTimestamp() = 0;

    /// Sends the unit's state to the other devices, or receives it from its driver, as long as the unit lives
    /// and the player is in the room. All devices know it by this number.
    virtual void Observe(int viewId, IObserved* unit) = 0;
    /// How many times a second states are sent.
    int SerializeRate = 10;
    /// How many times a second data is sent.
    int SendRate = 30;
    /// The time for the way to the server and back, in milliseconds.
    virtual int RoundTripTime() const = 0;
    /// For how many seconds the server has been silent. It speaks at least twice a second.
    virtual float Silence() const { return 0; }
    /// The room's clock in seconds. For all players it shows the same RoomClock::ToMilliseconds.
    virtual double ServerTime() const = 0;
    /// Receives what has arrived, and sends what is due. Runs in every frame.
    virtual void Update() {}

    /// Hands over an event that has arrived. Events of players are dropped when only the server may send
    /// them.
    virtual void CallEvent(uint8_t code, const engine::Boxed& content, int senderId);
    /// Events that arrive during a pause wait for its end.
    void PauseEvents() { _isPaused = true; }
    bool IsPaused() const { return _isPaused; }
    void ResumeEvents();

protected:
    void Change(ClientState state);
    template <class... Params, class... Values>
    void Tell(void (IRoomListener::*news)(Params...), const Values&... values) const {
        if (*_listener && IsInUse()) engine::Contain([&] { ((*_listener)->*news)(values...); });
    }

    engine::Text _masterServerAddress = "";
    engine::Ref<Photon::Room> _room;

private:
    struct Call {
        uint8_t code;
        engine::Boxed content;
        int senderId;
    };

    bool IsInUse() const { return *_inst == this; }

    ClientState _state = ClientState::Created;
    engine::Ref<RoomPlayer> _localPlayer;
    bool _isPaused = false;
    std::vector<Call> _waiting;

    inline static engine::PerRun<engine::Ref<RoomClient>> _inst;
    inline static engine::PerRun<IRoomListener*> _listener;
    inline static engine::PerRun<EventCalls> _eventCalls;
};

}  // namespace Photon
