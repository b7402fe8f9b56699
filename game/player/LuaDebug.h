#pragma once

#include "engine/core/Text.h"

/// Scripts that the game server sends to one player.
class LuaDebug {
public:
    /// A signature in Base64, a line break, and the script. What was not signed with the server's key is not
    /// run: an error.
    static void Run(const engine::Text& signedScript);
};
