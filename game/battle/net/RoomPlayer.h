#pragma once

#include "game/battle/net/RoomTable.h"

namespace Photon {

/// A player in a room, on this device or another one.
class RoomPlayer : public engine::Shared {
public:
    /// -1 outside of a room.
    int ActorNr = -1;
    /// Others are not told of it.
    engine::Text UserId;
    engine::Text NickName;
    RoomProperties CustomProperties;
    /// He has lost his connection, or has left and may come back.
    bool IsInactive = false;
};

}  // namespace Photon
