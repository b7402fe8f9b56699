#pragma once

#include "game/battle/net/Protocol.h"

namespace Photon {

/// How units move, as one device tells the others: when that was, and what each unit says of itself under its
/// number.
class UnitStates {
public:
    /// Players have numbers above those of all other units.
    static int ViewId(int actorNr);
    /// The player whose device tells it.
    static int DriverNr(int viewId, int masterActorNr);

    /// Begins a packet; the time is the server's, in milliseconds.
    static void Begin(uint32_t sentAt, Bytes& packet);
    static void Add(int viewId, ByteView state, Bytes& packet);

    /// Reads what a message of this kind contains.
    explicit UnitStates(ByteView content);
    uint32_t SentAt() const { return _sentAt; }
    /// False when there are no more.
    bool Next(int& viewId, ByteView& state);

private:
    uint32_t _sentAt;
    ByteView _rest;
};

}  // namespace Photon
