#pragma once

#include "engine/reflect/Boxed.h"
#include "game/battle/net/RoomPlayer.h"

/// Leads everything that happens in a room of the server, from its first player to its end.
class IRoomLeader {
public:
    virtual ~IRoomLeader() = default;

    /// Runs when a player has come, or has come back.
    virtual void OnJoined(Photon::RoomPlayer& player) = 0;
    /// Runs when a player has left. An inactive one may come back; it runs again when he no longer can. It
    /// does not run for a player who was sent away.
    virtual void OnLeft(Photon::RoomPlayer& player) = 0;
    /// Handles an event of a player. Nothing in it may be trusted.
    virtual void OnEvent(Photon::RoomPlayer& sender, uint8_t code, const engine::Boxed& content) = 0;
    /// Whether the master's device has units to drive, so that another one must do it when that is silent.
    virtual bool NeedsMaster() const { return true; }
    /// Runs many times a second.
    virtual void Update(float seconds) = 0;
};
