#pragma once

#include "game/battle/net/RoomTable.h"

namespace Photon {

/// A player in a room, on this device or another one.
class RoomPlayer : public engine::Shared {
public:
    /// His number in the room; -1 outside of one.
    int ActorNr = -1;
    /// Other players don't get this id.
    engine::Text UserId;
    engine::Text NickName;
    RoomProperties CustomProperties;
    /// Whether he has lost his connection, or has left and may come back.
    bool IsInactive = false;
};

}  // namespace Photon
