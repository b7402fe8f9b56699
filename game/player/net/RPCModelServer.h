#pragma once

#include "engine/data/Json.h"
#include "game/common/Messenger.h"

/// What the game server's replies do. The others do not exist yet.
class RPCModelServer {
public:
    /// False when there is no such reply.
    static bool Invoke(std::string_view name, const engine::Json& params) {
        if (name != "ProcessError") return false;
        Messenger::Broadcast("OccurError");
        return true;
    }
};
