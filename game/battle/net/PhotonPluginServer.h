#pragma once

#include "game/battle/net/RoomTable.h"
#include "game/common/MonoSingleton.h"

namespace Photon {

/// Answers in the server's place in a battle without other players. It is a component of the PhotonPlugin's
/// object, and so serves the hangar and the battle.
class PhotonPluginServer : public MonoSingleton<PhotonPluginServer> {
public:
    /// Answers what the player has sent to the room.
    void OnRaiseEvent(uint8_t eventCode, const engine::Boxed& eventContent);

protected:
    void Construct() override;

private:
    void OnJoinedRoomEvent();
    engine::Routine OpenBattlefield();
    static void PlayerJoinGame();
    static void StartLoadBattlefield();
    static void BroadcastEventToAll(uint8_t evCode, const engine::Boxed& content);
};

}  // namespace Photon
