/*
 * Stands in for a server within the calls themselves: Connect, CreateRoom and LeaveRoom have
 * changed the state before they return. Connecting, Joining and Leaving are skipped, as there is
 * nothing to wait for. The room lasts from CreateRoom until Leave, and the local player is its one
 * member and its master. Raised events go to PhotonPluginServer.
 */
#include "game/battle/net/OfflineRoom.h"

#include "engine/data/Format.h"
#include "game/battle/net/PhotonPluginServer.h"

using namespace engine;

namespace Photon {

bool OfflineRoom::Connect(const Text& serverAddress, int port) {
    if (IsConnected()) return false;
    _masterServerAddress = Format("{0}:{1}", serverAddress, port);
    Change(ClientState::ConnectedToMaster);
    Tell(&IRoomListener::OnConnectedToMaster);
    return true;
}

void OfflineRoom::Disconnect() {
    if (!IsConnected()) return;
    // The room goes first, so listeners hear OnLeftRoom before the disconnection.
    Leave();
    Change(ClientState::Disconnected);
    Tell(&IRoomListener::OnDisconnectedFromPhoton);
}

bool OfflineRoom::CreateRoom(const Text& name, const RoomOptions& options, const Text& lobby) {
    if (State() != ClientState::ConnectedToMaster) return false;
    // Has to come before MasterActorNr copies the number below.
    LocalPlayer()->ActorNr = 1;
    _room = Make<Photon::Room>();
    _room->Name = name;
    _room->MaxPlayers = options.MaxPlayers;
    _room->IsVisible = options.IsVisible;
    _room->IsOpen = options.IsOpen;
    _room->CustomProperties = options.CustomRoomProperties;
    _room->Players = {LocalPlayer()};
    _room->MasterActorNr = LocalPlayer()->ActorNr;
    Change(ClientState::Joined);
    Tell(&IRoomListener::OnCreatedRoom);
    Tell(&IRoomListener::OnJoinedRoom);
    return true;
}

bool OfflineRoom::LeaveRoom() {
    if (!IsInRoom()) return false;
    Leave();
    Change(ClientState::ConnectedToMaster);
    return true;
}

void OfflineRoom::Leave() {
    if (!_room) return;
    // Cleared before the notice, so that a listener already finds no room.
    _room = nullptr;
    LocalPlayer()->ActorNr = -1;
    Tell(&IRoomListener::OnLeftRoom);
}

void OfflineRoom::Raise(uint8_t code, const Boxed& content) {
    if (IsInRoom() && PhotonPluginServer::Exist()) PhotonPluginServer::Inst()->OnRaiseEvent(code, content);
}

void OfflineRoom::ChangeRoomProperties(const RoomProperties& changed) {
    if (!_room) return;
    for (const auto& [key, value] : changed) _room->CustomProperties[key] = value;
    Tell(&IRoomListener::OnPhotonCustomRoomPropertiesChanged, changed);
}

void OfflineRoom::ChangePlayerProperties(const RoomProperties& changed) {
    // Kept even without a room, since the same player object enters the next one.
    for (const auto& [key, value] : changed) LocalPlayer()->CustomProperties[key] = value;
    if (_room) Tell(&IRoomListener::OnPhotonPlayerPropertiesChanged, Ref<RoomPlayer>(LocalPlayer()), changed);
}

}  // namespace Photon
