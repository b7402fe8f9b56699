#pragma once

#include "engine/reflect/ClassInfo.h"

/// The classes whose methods scripts can replace.
class ZQ_LuaHotfixConfig {
public:
    static bool Contains(const engine::ClassInfo& type);
};
