/*
 * Passes what the room client reports on to static events, so that other code can listen without
 * holding this object. The client's callbacks come in through IRoomListener; the lobby ones shown
 * inline do nothing but invoke the event of the same name. The room's own messages take a second
 * path, from OnEventCall with a code, a content and a sender. Update gives the room client its
 * turn, so the connection depends on this component being updated.
 */
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/net/RoomClient.h"

namespace Photon {

class Unit;

/// Connects the room with the game as long as the player is logged in: it hands the room's events to whom
/// they concern, and tells everybody what happens to the connection.
class PhotonPlugin : public engine::Component, public IRoomListener {
    // An event is reached by dereferencing this wrapper: the lobby callbacks use -> to invoke one,
    // and PhotonPluginServer passes *OnJoinedRoomEvent to Listen.
    template <class... Values>
    using News = engine::PerRun<engine::Event<Values...>>;

public:
    /// Creates the object when there is none. Without it no room can be entered.
    static void Create();

    /// Whether all events are written to the log.
    bool ShowLog = false;

    inline static News<ClientState> OnClientStateChangedEvent;
    // No callback of this name exists below, since the listener interface reports a ClientState.
    // The last value of this coarser state is held in _connectionState.
    inline static News<ConnectionState> OnConnectionStateChangedEvent;
    inline static News<> OnConnectedToPhotonEvent;
    inline static News<> OnConnectedToMasterEvent;
    // The text comes by reference, so a handler that needs it after the call has to keep a copy.
    inline static News<const engine::Text&> OnFailedToConnectToPhotonEvent;
    inline static News<const engine::Text&> OnConnectionFailEvent;
    inline static News<> OnDisconnectedFromPhotonEvent;
    inline static News<> OnPhotonMaxCccuReachedEvent;
    inline static News<> OnJoinedLobbyEvent;
    inline static News<> OnLeftLobbyEvent;
    inline static News<> OnReceivedRoomListUpdateEvent;
    inline static News<> OnCreatedRoomEvent;
    inline static News<> OnJoinedRoomEvent;
    inline static News<> OnLeftRoomEvent;
    inline static News<const RoomError&> OnPhotonCreateRoomFailedEvent;
    inline static News<const RoomError&> OnPhotonJoinRoomFailedEvent;
    inline static News<const RoomError&> OnPhotonRandomJoinFailedEvent;
    // The player comes as a plain pointer: a listener does not own it and must not delete it.
    inline static News<RoomPlayer*> OnPhotonPlayerConnectedEvent;
    inline static News<RoomPlayer*> OnPhotonPlayerDisconnectedEvent;
    // Carries no number, so a listener has to ask the room for the current count.
    inline static News<> OnRoomPlayerCountChangedEvent;
    inline static News<RoomPlayer*> OnMasterClientSwitchedEvent;
    inline static News<const RoomProperties&> OnPhotonCustomRoomPropertiesChangedEvent;
    inline static News<RoomPlayer*, const RoomProperties&> OnPhotonPlayerPropertiesChangedEvent;

    void OnCreated() override;
    // Inst() is used without a check, so there must be a client for as long as this component is
    // updated.
    void Update() override { RoomClient::Inst()->Update(); }
    void OnDestroyed() override;

    void OnClientStateChanged(ClientState state) override;
    void OnConnectedToPhoton() override;
    void OnConnectedToMaster() override;
    void OnFailedToConnectToPhoton(const engine::Text& cause) override;
    void OnConnectionFail(const engine::Text& cause) override;
    void OnDisconnectedFromPhoton() override;
    void OnPhotonMaxCccuReached() override;
    // Has no event of its own above, unlike the other callbacks, so nobody can subscribe to this
    // failure by a matching name.
    void OnCustomAuthenticationFailed(const engine::Text& message) override;
    void OnJoinedLobby() override { OnJoinedLobbyEvent->Invoke(); }
    void OnLeftLobby() override { OnLeftLobbyEvent->Invoke(); }
    void OnReceivedRoomListUpdate() override { OnReceivedRoomListUpdateEvent->Invoke(); }
    void OnCreatedRoom() override;
    void OnJoinedRoom() override;
    void OnLeftRoom() override;
    void OnPhotonCreateRoomFailed(const RoomError& error) override;
    void OnPhotonJoinRoomFailed(const RoomError& error) override;
    void OnPhotonRandomJoinFailed(const RoomError& error) override;
    void OnPhotonPlayerConnected(RoomPlayer* player) override;
    void OnPhotonPlayerDisconnected(RoomPlayer* player) override;
    void OnMasterClientSwitched(RoomPlayer* master) override;
    void OnPhotonCustomRoomPropertiesChanged(const RoomProperties& changed) override;
    void OnPhotonPlayerPropertiesChanged(RoomPlayer* player, const RoomProperties& changed) override;

    // Not an override like the callbacks above. It takes code, content and sender in the same
    // order in which PhotonPluginServer gives them to RoomClient::CallEvent.
    void OnEventCall(uint8_t eventCode, const engine::Boxed& content, int senderId);

private:
    void Dispatch(uint8_t eventCode, const engine::Boxed& content, int senderId);
    // Static, so it can use nothing of this object, neither ShowLog nor the connection state.
    static void DispatchToBattlefield(uint8_t eventCode, const engine::Boxed& content, int senderId);
    static Unit* FindFiring(const engine::Boxed& shot, int senderId);
    void FetchTimestamp();
    static void ChangeMasterClient(int actorNr);
    // The second value may be left out, so that news without a content can be logged too.
    void LogNews(std::string_view news, const engine::Boxed& more = {}) const;

    double _lastFetchTime = 0;
    ConnectionState _connectionState = ConnectionState::Disconnected;
};

}  // namespace Photon
