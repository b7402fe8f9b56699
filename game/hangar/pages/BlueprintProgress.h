#pragma once

#include "engine/core/Text.h"
#include "engine/maths/Color.h"

/// How many blueprints for a plane's next level the player has, and how pages show that.
class BlueprintProgress {
public:
    /// Counts `more` blueprints in addition to those that the player has.
    explicit BlueprintProgress(const engine::Text& planeCode, int more = 0);

    int Owned() const { return _owned; }
    /// How many blueprints the next level needs; at the highest one, how many he can keep.
    int Needed() const { return _needed; }
    bool IsLevelFull() const { return _isLevelFull; }
    bool IsEnough() const { return !_isLevelFull && _owned >= _needed; }
    /// The share of them that he has, from 0 to 1.
    float Share() const;

    /// The bar's pictures: grey for planes that he does not own, green when he has enough, otherwise blue.
    struct Look {
        const char* bar;
        const char* arrow;
        const char* textColor;
    };
    const Look& LookOf() const;
    engine::Color TextColor() const;
    /// A text such as "7/10".
    engine::Text Count() const;
    /// The same text with colours, for labels that support them.
    engine::Text ColoredCount() const;

private:
    int _owned;
    int _needed;
    bool _isLevelFull;
    bool _isPlaneOwned;
};
