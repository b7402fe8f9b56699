#pragma once

#include <functional>

#include "game/common/GameEvent.h"

/// Tells pages that a record of the player was read.
class RecordNews {
public:
    /// Sends the event. While an answer of the server is being read, it waits until all is in place.
    static void Tell(GameEvent<> event);
    /// Reads an answer, and does again what the player has done since.
    static void TellAfter(const std::function<void()>& import);
};
