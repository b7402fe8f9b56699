#pragma once

#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"

/// What the foremost page says before a tap, and what the player has then.
class Deal {
public:
    Deal();
    /// It is an error when he has paid something else than the page has said since then, or got something
    /// else for it. He may get more.
    void Check() const;
    /// Whether the page still says the same.
    bool IsLike(const Deal& other) const { return _texts == other._texts; }

private:
    using Goods = engine::OrderedMap<engine::Text, int>;

    static Goods Less(const Goods& before, const Goods& now);
    bool Says(int amount) const;
    bool Says(const engine::Text& name) const;

    engine::Text _texts;
    std::vector<int> _numbers{0};
    Goods _owned;
};
