#pragma once

#include <limits>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"

/// What the player has, and what the game says that waits for him: rewards to be taken, chests, memberships.
/// Nothing of this may get less while he is away.
class Dues {
public:
    /// As the game on his device knows it.
    Dues();
    /// What has become less since then, with both amounts; empty for nothing.
    engine::Text LostSince(const Dues& before) const;

private:
    struct Due {
        double amount = 0;
        double until = 0;  // in seconds; from then on it may be gone, and its page has said so
    };

    void Add(const engine::Text& name, double amount, double until = std::numeric_limits<double>::max());
    void AddEvents();

    engine::OrderedMap<engine::Text, Due> _dues;
};
