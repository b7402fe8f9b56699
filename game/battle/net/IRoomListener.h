#pragma once

#include "game/battle/net/FieldStream.h"
#include "game/battle/net/Room.h"

namespace Photon {

/// The steps of a connection, on the way into a room.
enum class ClientState {
    Created,
    Connecting,
    ConnectedToMaster,  // the server that knows the rooms
    Joining,
    Joined,
    Leaving,
    Disconnecting,
    Disconnected
};

/// A summary of ClientState.
enum class ConnectionState { Disconnected, Connecting, Connected, Disconnecting };

/// Why a request has failed.
struct RoomError {
    enum : int { NoSuchRoom = 1, IsClosed, NameIsTaken, NoMatch };

    /// Whether the room is gone, or does not expect the player any more: it never takes him back.
    bool IsForGood() const { return Code == NoSuchRoom || Code == IsClosed; }

    int Code = 0;
    engine::Text Message;
};

/// Hears what happens to the connection and to the room.
class IRoomListener {
public:
    virtual ~IRoomListener() = default;

    /// Runs for every change, in order.
    virtual void OnClientStateChanged(ClientState state) = 0;

    virtual void OnConnectedToPhoton() = 0;
    virtual void OnConnectedToMaster() = 0;
    virtual void OnFailedToConnectToPhoton(const engine::Text& cause) = 0;
    virtual void OnConnectionFail(const engine::Text& cause) = 0;
    virtual void OnDisconnectedFromPhoton() = 0;
    virtual void OnPhotonMaxCccuReached() = 0;
    virtual void OnCustomAuthenticationFailed(const engine::Text& message) = 0;

    virtual void OnJoinedLobby() = 0;
    virtual void OnLeftLobby() = 0;
    virtual void OnReceivedRoomListUpdate() = 0;

    virtual void OnCreatedRoom() = 0;
    virtual void OnJoinedRoom() = 0;
    virtual void OnLeftRoom() = 0;
    virtual void OnPhotonCreateRoomFailed(const RoomError& error) = 0;
    virtual void OnPhotonJoinRoomFailed(const RoomError& error) = 0;
    virtual void OnPhotonRandomJoinFailed(const RoomError& error) = 0;

    virtual void OnPhotonPlayerConnected(RoomPlayer* player) = 0;
    virtual void OnPhotonPlayerDisconnected(RoomPlayer* player) = 0;
    virtual void OnMasterClientSwitched(RoomPlayer* master) = 0;
    virtual void OnPhotonCustomRoomPropertiesChanged(const RoomProperties& changed) = 0;
    virtual void OnPhotonPlayerPropertiesChanged(RoomPlayer* player, const RoomProperties& changed) = 0;
};

/// A unit whose state its driver's device sends to the others several times a second.
class IObserved {
public:
    virtual ~IObserved() = default;
    /// Writes the unit's state into the stream, or reads it from there. The state was sent at `sentAt`, in
    /// milliseconds of the server's clock.
    virtual void SerializeState(FieldStream& stream, uint32_t sentAt) = 0;
};

}  // namespace Photon
