#pragma once

#include "engine/reflect/ClassInfo.h"

/// The classes whose methods scripts can replace.
class ZQ_LuaHotfixConfig {
public:
    static bool Contains(const engine::ClassInfo& type);
    /// The class that does the work for which scripts know this name: mostly the one that is called so.
    static std::string_view ClassFor(std::string_view name);
    /// All names that are listed.
    static std::vector<engine::Text> Names();
};
