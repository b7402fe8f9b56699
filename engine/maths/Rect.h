#pragma once

#include "engine/maths/Vector2.h"

namespace engine {

/// A rectangle along the axes, by its left bottom corner and its size.
struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    static constexpr Rect Between(const Vector2& low, const Vector2& high) {
        return {low.x, low.y, high.x - low.x, high.y - low.y};
    }

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vector2 Position() const { return {x, y}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }

    /// The left and bottom edges belong to it, the right and top ones don't.
    constexpr bool Contains(const Vector2& point) const {
        return point.x >= x && point.x < Right() && point.y >= y && point.y < Top();
    }
    constexpr bool Overlaps(const Rect& other) const {
        return x < other.Right() && other.x < Right() && y < other.Top() && other.y < Top();
    }

    friend constexpr bool operator==(const Rect&, const Rect&) = default;
};

}  // namespace engine
