#pragma once

#include "engine/reflect/ClassInfo.h"

/// The classes whose methods the game's scripts may replace.
class ZQ_LuaHotfixConfig {
public:
    static bool Contains(const engine::ClassInfo& type);
};
