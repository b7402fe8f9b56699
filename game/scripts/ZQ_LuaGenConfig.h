#pragma once

#include "engine/reflect/ClassInfo.h"

/// The classes that the game's scripts reach by their names, besides all enums. The members of an object are
/// open to whoever got hold of it.
class ZQ_LuaGenConfig {
public:
    static bool Contains(const engine::ClassInfo& type);
};
