#pragma once

#include "game/battle/net/Protocol.h"
#include "game/battle/net/RoomTable.h"

namespace Photon {

/// Contents of events and properties as bytes, and back as exactly the same types; only enums come back as
/// their numbers. They are numbers, flags, texts, vectors, the game's own records (see CustomTypes), and
/// lists and tables of these. Anything else is an error.
class RoomValue {
public:
    static Bytes Write(const engine::Boxed& value);
    /// Appends the value to `target`.
    static void Write(const engine::Boxed& value, Bytes& target);
    /// Reads one value. More or fewer bytes than it has are an error.
    static engine::Boxed Read(ByteView bytes);
    /// Reads the next one of several values.
    static engine::Boxed Take(ByteView& source);
};

}  // namespace Photon
