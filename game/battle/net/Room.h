#pragma once

#include "game/battle/net/RoomPlayer.h"

namespace Photon {

/// The settings of a new room.
struct RoomOptions {
    int MaxPlayers = 0;
    /// Whether strangers find the room, and whether players may still come.
    bool IsVisible = true;
    bool IsOpen = true;
    /// How long the room waits when it is empty, and for a player who has lost his connection, in
    /// milliseconds. -1 means until its end.
    int EmptyRoomTtl = 0;
    int PlayerTtl = 0;
    /// The server's parts that lead the battle.
    std::vector<engine::Text> Plugins;
    RoomProperties CustomRoomProperties;
    /// Which of the properties strangers can search by.
    std::vector<engine::Text> CustomRoomPropertiesForLobby;
};

/// What all players of a room know of it.
class Room : public engine::Shared {
public:
    engine::Text Name;
    int MaxPlayers = 0;
    bool IsVisible = true;
    bool IsOpen = true;
    RoomProperties CustomProperties;
    std::vector<engine::Ref<RoomPlayer>> Players;
    /// The player whose device drives the units that no player drives.
    int MasterActorNr = 0;

    RoomPlayer* FindPlayer(int actorNr) const;
};

}  // namespace Photon
