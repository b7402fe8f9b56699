#pragma once

#include "game/battle/net/Protocol.h"

namespace Photon {

/// A packet with the states of units that one device sends to the others: the time, and the state of each
/// unit after its number.
class UnitStates {
public:
    /// The unit's number in such a packet. Players have numbers above those of all other units.
    static int ViewId(int actorNr);
    /// The player whose device sends this unit's state.
    static int DriverNr(int viewId, int masterActorNr);

    /// Begins a packet. The time is in milliseconds of the server's clock.
    static void Begin(uint32_t sentAt, Bytes& packet);
    static void Add(int viewId, ByteView state, Bytes& packet);

    /// Reads the content of a RoomOperation::States.
    explicit UnitStates(ByteView content);
    uint32_t SentAt() const { return _sentAt; }
    /// Reads the next state. False when there are no more.
    bool Next(int& viewId, ByteView& state);

private:
    uint32_t _sentAt;
    ByteView _rest;
};

}  // namespace Photon
