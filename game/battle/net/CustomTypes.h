#pragma once

#include "engine/reflect/Boxed.h"
#include "game/battle/net/FieldStream.h"

namespace Photon {

/// Turns the game's own records into bytes and back. Each type of record has a letter that servers know, too.
class CustomTypes {
public:
    /// The letter of the record's type; none when it is no such record.
    static char CodeOf(const engine::Boxed& record);
    static bool IsCode(char code);

    static void Serialize(const engine::Boxed& record, Bytes& target);
    /// Reads a record. Too few or too many bytes are an error.
    static engine::Boxed Deserialize(char code, ByteView bytes);

private:
    struct Type;
    static const Type* Find(char code);
    static const Type* Find(const engine::Boxed& record);
};

}  // namespace Photon
