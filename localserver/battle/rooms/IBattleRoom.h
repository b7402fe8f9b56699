#pragma once

#include "game/battle/net/Room.h"

/// A room on the server, as the leader of its battle uses it.
class IBattleRoom {
public:
    virtual ~IBattleRoom() = default;

    /// The room's players include those who have lost their connection and may come back.
    virtual const Photon::Room& Room() const = 0;
    /// For how many seconds nothing was heard of a player's device, which speaks at least twice a second. Of
    /// one who has left: before he did.
    virtual float Silence(int actorNr) const = 0;

    /// Sends an event, with its PlaneEventCode and content, to all players who are connected.
    virtual void Tell(uint8_t code, const engine::Boxed& content) = 0;
    virtual void TellPlayer(int actorNr, uint8_t code, const engine::Boxed& content) = 0;
    /// Passes one player's event on to all others.
    virtual void PassOn(int senderNr, uint8_t code, const engine::Boxed& content) = 0;

    virtual void ChangeProperties(const RoomProperties& changed) = 0;
    /// Whether players may still come.
    virtual void SetOpen(bool isOpen) = 0;
    /// Makes a player the master, whose device drives the units that no player drives.
    virtual void SetMaster(int actorNr) = 0;
    virtual void SendAway(int actorNr) = 0;
};
