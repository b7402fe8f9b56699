#pragma once

#include "engine/net/PacketHost.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/net/RoomMessage.h"

namespace Photon {

/// A room on a server, with other players.
class OnlineRoom : public RoomClient {
public:
    bool IsOffline() const override { return false; }

    bool Connect(const engine::Text& serverAddress, int port) override;
    void Disconnect() override;
    bool CreateRoom(const engine::Text& name, const RoomOptions& options, const engine::Text& lobby) override;
    bool JoinRoom(const engine::Text& name, bool isReturn) override;
    bool JoinRandomRoom(const engine::Text& lobby, const engine::Text& sqlLobbyFilter) override;
    bool LeaveRoom() override;

    void Raise(uint8_t code, const engine::Boxed& content) override;
    void ChangePlayerProperties(const RoomProperties& changed) override;
    void SetMasterClient(int actorNr) override;
    void FetchServerTimestamp() override;

    void Observe(int viewId, IObserved* unit) override;
    int RoundTripTime() const override;
    float Silence() const override;
    double ServerTime() const override;
    void Update() override;

private:
    struct View {
        engine::Ref<engine::Shared> unit;
        IObserved* observed;
    };

    /// Asks for a room, once the server knows who the player is.
    template <class... Values>
    bool Ask(RoomOperation request, const Values&... values);
    template <class... Values>
    void Send(RoomOperation operation, const Values&... values) {
        _unsent.push_back(RoomMessage::Write(operation, values...));
    }
    void SendWhatIsDue();
    void SendStates();

    void Receive(const engine::PacketNews& news);
    void Obey(const RoomMessage& message);
    void ObeyInRoom(const RoomMessage& message);
    void Enter(const RoomMessage& message);
    void AddPlayer(const RoomMessage& message);
    void RemovePlayer(const RoomMessage& message);
    void ChangeProperties(const RoomMessage& message);
    void TellFailure(const RoomMessage& message);
    void FollowClock(const RoomMessage& message);
    void ReadStates(const RoomMessage& message);
    void Lose();
    void Leave();
    void End();

    engine::Ref<engine::PacketHost> _host;
    int _server = 0;
    bool _isAsking = false;  // whether a request for a room is not answered yet

    std::vector<Bytes> _unsent;
    double _lastSent = 0;
    double _lastStates = 0;
    Bytes _state, _states;  // kept, so that sending needs no new memory
    engine::OrderedMap<int, View> _views;

    double _serverAhead = 0;  // seconds by which the server's clock is ahead of this device's
    double _quickestClock = 0;
    int _clocksLeft = 0;
};

}  // namespace Photon
