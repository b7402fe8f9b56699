#pragma once

#include "engine/reflect/Boxed.h"
#include "game/battle/net/FieldStream.h"

namespace Photon {

/// The game's own records as they travel. Each has a letter, by which servers know it, too.
class CustomTypes {
public:
    /// None for what is no such record.
    static char CodeOf(const engine::Boxed& record);
    static bool IsCode(char code);

    static void Serialize(const engine::Boxed& record, Bytes& target);
    /// Takes exactly these bytes: too few or too many are an error.
    static engine::Boxed Deserialize(char code, ByteView bytes);

private:
    struct Type;
    static const Type* Find(char code);
    static const Type* Find(const engine::Boxed& record);
};

}  // namespace Photon
