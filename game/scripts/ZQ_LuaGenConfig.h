#pragma once

#include "engine/reflect/ClassInfo.h"

/// The classes that scripts can use by their names, besides all enums. Scripts can use all members of an
/// object that they were given.
class ZQ_LuaGenConfig {
public:
    static bool Contains(const engine::ClassInfo& type);
};
