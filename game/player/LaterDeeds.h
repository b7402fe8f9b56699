#pragma once

#include <functional>

#include "engine/core/Shared.h"
#include "engine/reflect/Boxed.h"

/// Keeps what the player does between a request to the game server and its answer. The answer doesn't know of
/// it: what it says of the player is older.
class LaterDeeds : public engine::Shared {
public:
    /// Everything that the player has done until now is part of the request.
    LaterDeeds();

    /// Lets an answer change the player's records, and then does again to them what he has done since the
    /// request: what he has bought is his, and what he has paid is gone. Nothing is done again but changes of
    /// records. The batch that waits learns what the answer says. An answer that brings another player ends
    /// it.
    void KeepThrough(const std::function<void()>& import, LaterDeeds* waiting);

private:
    using Records = std::vector<engine::Boxed>;
    static Records CopyAll();

    Records _known;  // as the server knows them: without what he has done since
};
