#pragma once

#include "engine/core/PerRun.h"
#include "engine/threads/Prepared.h"
#include "game/chat/KeyWordFilter.h"

/// Hides the words that no player may write.
class FilterWordManager {
public:
    /// Reads the present list, while the game goes on.
    static void Init();
    /// The text with stars in place of listed words. Until the list has been read, it is the same text.
    static engine::Text Filter(const engine::Text& text, bool& containFilterWorld);

private:
    inline static engine::PerRun<engine::Prepared<KeyWordFilter>> _filter;
};
