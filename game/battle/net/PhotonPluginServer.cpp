/*
 * Plays the server's part while the room client is offline. Joining a room starts a routine that
 * first announces the player and half a second later orders the battlefield to be loaded. After
 * that, OnRaiseEvent answers what the player sends. All answers go through BroadcastEventToAll,
 * which feeds them into the room client as if the room had sent them.
 */
#include "game/battle/net/PhotonPluginServer.h"

#include "engine/scene/Time.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/net/OfflineRoom.h"
#include "game/battle/net/PhotonPlugin.h"
#include "game/battle/net/PlaneEventCode.h"
#include "game/battle/net/PlayerGameData.h"
#include "game/battle/net/RoomPropertyKey.h"
#include "game/common/Extensions.h"
#include "game/config/TerrainName.h"

using namespace engine;

namespace Photon {
namespace {

/// Makes the room manager read all properties, which it does when any of them changes.
void TellRoomProperties() {
    // The cast to a reference throws std::bad_cast for any client but the offline one, so callers
    // must be sure of that first. The value 0 tells nothing; it is the change that counts.
    dynamic_cast<OfflineRoom&>(*RoomClient::Inst()).ChangeRoomProperties({{"OnlyForTiggerEvent", 0}});
}

}  // namespace

void PhotonPluginServer::Construct() {
    Listen(*PhotonPlugin::OnJoinedRoomEvent, &PhotonPluginServer::OnJoinedRoomEvent);
}

void PhotonPluginServer::OnJoinedRoomEvent() {
    if (!RoomClient::Inst()->IsOffline()) return;
    TellRoomProperties();
    // Joining again within the half second must not leave two routines running, or the battlefield
    // would be loaded twice.
    StopRoutines("OpenBattlefield");
    StartRoutine(OpenBattlefield(), "OpenBattlefield");
}

Routine PhotonPluginServer::OpenBattlefield() {
    PlayerJoinGame();
    // The player can leave the room during this wait, so nothing read from the room before it may
    // be relied on after it.
    co_await Seconds(0.5f);
    StartLoadBattlefield();
}

void PhotonPluginServer::PlayerJoinGame() {
    const auto client = RoomClient::Inst();
    client->Room()->MaxPlayers = 1;
    TellRoomProperties();
    const auto player = Make<PlayerGameData>();
    player->ActorNr = client->LocalPlayer()->ActorNr;
    player->IsAgreeStart = 1;
    player->IsAllLoaded = 1;
    // Milliseconds since the start: 12.345 seconds give 12345. The step through 64 bits keeps the
    // conversion defined when the number no longer fits an int.
    player->RandomSeed = static_cast<int>(static_cast<int64_t>(Time::SinceStart() * 1000));
    player->Camp = Camp::Blue;
    BroadcastEventToAll(PlaneEventCode::PlayerJoinGame, std::vector{player});
}

void PhotonPluginServer::StartLoadBattlefield() {
    const Room* room = RoomClient::Inst()->Room();
    if (!room) return;  // the player has left the room meanwhile
    const auto terrain = Extensions::Get<uint8_t>(room->CustomProperties, RoomPropertyKey::Terrain);
    BroadcastEventToAll(PlaneEventCode::StartLoadBattlefield, RoomTable{{CloudMsgKey::terrainName, terrain}});
}

void PhotonPluginServer::OnRaiseEvent(uint8_t eventCode, const Boxed& eventContent) {
    // The list is empty because no other units take part. The content of the player's event is not
    // looked at.
    if (eventCode == PlaneEventCode::ChangeSceneState)
        BroadcastEventToAll(PlaneEventCode::UnitJoinBattlefield, std::vector<RoomTable>());
}

void PhotonPluginServer::BroadcastEventToAll(uint8_t evCode, const Boxed& content) {
    const auto client = RoomClient::Inst();
    // In an online room this does nothing, so that the real server's events are not doubled.
    if (client->IsOffline()) client->CallEvent(evCode, content, RoomClient::RoomActorNr);
}

}  // namespace Photon
