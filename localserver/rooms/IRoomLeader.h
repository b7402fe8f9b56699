#pragma once

#include "engine/reflect/Boxed.h"
#include "game/battle/net/RoomPlayer.h"

/// Leads what happens in a room of the server: a room has one from its first player to its end.
class IRoomLeader {
public:
    virtual ~IRoomLeader() = default;

    /// Also one who comes back.
    virtual void OnJoined(Photon::RoomPlayer& player) = 0;
    /// An inactive one may come back; it is told again when he no longer can. Who was sent away is not told.
    virtual void OnLeft(Photon::RoomPlayer& player) = 0;
    /// A player tells something; nothing of it is certain.
    virtual void OnEvent(Photon::RoomPlayer& sender, uint8_t code, const engine::Boxed& content) = 0;
    /// Many times a second.
    virtual void Update(float seconds) = 0;
};
