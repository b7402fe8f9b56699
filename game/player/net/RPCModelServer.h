#pragma once

#include "engine/data/Json.h"

/// What the game server's replies do. They do nothing yet.
class RPCModelServer {
public:
    /// False when there is no such reply.
    static bool Invoke(std::string_view name, const engine::Json& params) { return false; }
};
