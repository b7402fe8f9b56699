#pragma once

#include "engine/core/Text.h"

/// Runs scripts that the game server sends to one player.
class LuaDebug {
public:
    /// Runs a script. The text has its signature in Base64, a line break, and the script. One that was not
    /// signed with the server's key is an error.
    static void Run(const engine::Text& signedScript);
};
