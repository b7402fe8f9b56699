#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"

/// What a player has to spend. Weapons, equipment and planes don't count.
struct Belongings {
    double gold = 0;
    double diamonds = 0;
    double things = 0;  // chips, gears, blueprints, keys and fireworks: what they cost elsewhere, in gold

    static Belongings Now();
    /// All that the player owns, each thing by its name.
    static engine::OrderedMap<engine::Text, int> All();
    /// The same as a text, to be compared.
    static engine::Text List();
    double Worth() const;
    Belongings Since(const Belongings& before) const {
        return {gold - before.gold, diamonds - before.diamonds, things - before.things};
    }
    void Add(const Belongings& more) {
        gold += more.gold;
        diamonds += more.diamonds;
        things += more.things;
    }
};
