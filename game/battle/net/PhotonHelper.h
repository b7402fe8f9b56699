#pragma once

#include "game/battle/net/GameSetupParam.h"
#include "game/battle/net/Room.h"
#include "game/battle/net/RoomResult.h"

namespace Photon {

/// Begins battles: all pages that start one ask here. What then happens, the room tells.
class PhotonHelper {
public:
    /// A battle without other players, with the plane that the player flies. The extra properties replace
    /// those of the same keys. An error for modes of several players.
    static engine::Ref<RoomResult> CreatSinglePlayerRoomForGameMode(
        GameMode gameMode, TerrainName terrainName, const RoomProperties& extraRoomProperties = {});
    static engine::Ref<RoomResult> CreatSinglePlayerRoomForGameMode(
        const GameSetupParam& gsParam, const RoomProperties& extraRoomProperties = {});

private:
    static RoomProperties PlayerProperties(const GameSetupParam& gsParam);
    static RoomOptions SetUpRoomOptions(const GameSetupParam& gsParam);
};

}  // namespace Photon
