#pragma once

#include "game/battle/net/Room.h"

/// A room on the server, for whoever leads the battle there.
class IBattleRoom {
public:
    virtual ~IBattleRoom() = default;

    /// Its players are also those who have lost their connection and may come back.
    virtual const Photon::Room& Room() const = 0;

    /// PlaneEventCode and its content, to all players who are there.
    virtual void Tell(uint8_t code, const engine::Boxed& content) = 0;
    virtual void TellPlayer(int actorNr, uint8_t code, const engine::Boxed& content) = 0;
    /// What one player has told, to all others.
    virtual void PassOn(int senderNr, uint8_t code, const engine::Boxed& content) = 0;

    virtual void ChangeProperties(const RoomProperties& changed) = 0;
    /// Whether players may still come.
    virtual void SetOpen(bool isOpen) = 0;
    /// His device moves the units that no player drives.
    virtual void SetMaster(int actorNr) = 0;
    virtual void SendAway(int actorNr) = 0;
};
