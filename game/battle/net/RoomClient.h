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

    /// The number of the room itself among those who tell something.
    static constexpr int RoomActorNr = 0;

    /// The one in use; a room of this device until somebody wants another one.
    static engine::Ref<RoomClient> Inst();
    /// The last one disconnects first, and is not heard any more.
    static void Use(const engine::Ref<RoomClient>& client);
    static void SetListener(IRoomListener* listener) { *_listener = listener; }
    /// What is told in the room: PlaneEventCode, its content, and who tells it.
    static EventCalls& OnEventCall() { return *_eventCalls; }

    RoomClient();

    virtual bool IsOffline() const = 0;
    ClientState State() const { return _state; }
    Photon::ConnectionState ConnectionState() const { return ConnectionOf(_state); }
    static Photon::ConnectionState ConnectionOf(ClientState state);
    bool IsConnected() const { return ConnectionState() == Photon::ConnectionState::Connected; }
    bool IsInRoom() const { return _state == ClientState::Joined; }
    /// "127.0.0.1:5055"; empty before the first connection.
    const engine::Text& MasterServerAddress() const { return _masterServerAddress; }
    /// The player of this device, also outside of a room.
    RoomPlayer* LocalPlayer() const { return _localPlayer; }
    /// None outside of a room.
    Photon::Room* Room() const { return _room; }
    bool IsMaster() const { return _room && _room->MasterActorNr == _localPlayer->ActorNr; }

    // Requests. False when one cannot be made now; else the listener hears how it ends, perhaps before this
    // returns.
    virtual bool Connect(const engine::Text& serverAddress, int port) = 0;
    virtual void Disconnect() = 0;
    /// None as name lets the server choose one, none as lobby takes the usual one.
    virtual bool CreateRoom(const engine::Text& name, const RoomOptions& options,
                            const engine::Text& lobby) = 0;
    virtual bool JoinRoom(const engine::Text& name, bool isReturn) = 0;
    virtual bool JoinRandomRoom(const engine::Text& lobby, const engine::Text& sqlLobbyFilter) = 0;
    /// The player stays in it as an inactive one, and may come back.
    virtual bool LeaveRoom() = 0;

    /// Tells the room something. All of it arrives, in order.
    virtual void Raise(uint8_t code, const engine::Boxed& content) = 0;
    virtual void ChangePlayerProperties(const RoomProperties& changed) = 0;
    virtual void SetMasterClient(int actorNr) = 0;
    virtual void FetchServerTimestamp() = 0;

    /// From now on, as long as it lives and the player is in the room, the unit's state travels between the
    /// devices, under a number that all of them give it.
    virtual void Observe(int viewId, IObserved* unit) = 0;
    /// How many times a second it travels.
    int SerializeRate = 10;
    /// How many times a second anything is sent.
    int SendRate = 30;
    /// How long the way to the server and back takes, in milliseconds.
    virtual int RoundTripTime() const = 0;
    /// In seconds, the same for all in the room.
    virtual double ServerTime() const = 0;
    /// Every frame: hears what has arrived, and sends what is due.
    virtual void Update() {}

    /// Something told in the room has arrived. What only the server may tell is not believed of players.
    virtual void CallEvent(uint8_t code, const engine::Boxed& content, int senderId);
    /// What arrives meanwhile waits.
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
