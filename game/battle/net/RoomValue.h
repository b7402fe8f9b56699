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
    /// Behind what is there.
    static void Write(const engine::Boxed& value, Bytes& target);
    /// More or fewer bytes than the value has are an error.
    static engine::Boxed Read(ByteView bytes);
    /// The next of several.
    static engine::Boxed Take(ByteView& source);
};

}  // namespace Photon
