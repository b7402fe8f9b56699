#pragma once

#include "engine/core/Text.h"
#include "engine/maths/Color.h"

/// How far the player's blueprints of a plane bring its next level, and how pages show that.
class BlueprintProgress {
public:
    /// With so many more than he has.
    explicit BlueprintProgress(const engine::Text& planeCode, int more = 0);

    int Owned() const { return _owned; }
    /// At the highest level: how many he could keep.
    int Needed() const { return _needed; }
    bool IsLevelFull() const { return _isLevelFull; }
    bool IsEnough() const { return !_isLevelFull && _owned >= _needed; }
    /// From 0 to 1.
    float Share() const;

    /// Grey for planes that are not his, green when they are enough, else blue.
    struct Look {
        const char* bar;
        const char* arrow;
        const char* textColor;
    };
    const Look& LookOf() const;
    engine::Color TextColor() const;
    /// "7/10"
    engine::Text Count() const;
    /// The same for labels that show marks.
    engine::Text ColoredCount() const;

private:
    int _owned;
    int _needed;
    bool _isLevelFull;
    bool _isPlaneOwned;
};
