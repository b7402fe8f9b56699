#pragma once

#include "engine/core/Text.h"

/// Scripts that the game server sends to one player.
class LuaDebug {
public:
    /// Only what the server has signed is run.
    static void Run(const engine::Text& signedScript) {}
};
