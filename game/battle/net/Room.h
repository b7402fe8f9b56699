#pragma once

#include "game/battle/net/RoomPlayer.h"

namespace Photon {

/// How a room is made.
struct RoomOptions {
    int MaxPlayers = 0;
    /// Whether strangers find it, and may still come.
    bool IsVisible = true;
    bool IsOpen = true;
    /// How long it waits empty, and for one who has lost his connection, in milliseconds. -1 is until its
    /// end.
    int EmptyRoomTtl = 0;
    int PlayerTtl = 0;
    /// Who leads the battle on the server.
    std::vector<engine::Text> Plugins;
    RoomProperties CustomRoomProperties;
    /// Those of them by which strangers search.
    std::vector<engine::Text> CustomRoomPropertiesForLobby;
};

/// The room as all in it know it.
class Room : public engine::Shared {
public:
    engine::Text Name;
    int MaxPlayers = 0;
    bool IsVisible = true;
    bool IsOpen = true;
    RoomProperties CustomProperties;
    std::vector<engine::Ref<RoomPlayer>> Players;
    /// The player whose device moves the units that no player drives.
    int MasterActorNr = 0;

    RoomPlayer* FindPlayer(int actorNr) const;
};

}  // namespace Photon
