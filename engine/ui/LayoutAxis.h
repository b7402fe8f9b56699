#pragma once

#include "engine/maths/Vector2.h"

namespace engine {

enum class LayoutAxis { Horizontal, Vertical };

constexpr float Along(const Vector2& v, LayoutAxis axis) {
    return axis == LayoutAxis::Horizontal ? v.x : v.y;
}
constexpr float& Along(Vector2& v, LayoutAxis axis) { return axis == LayoutAxis::Horizontal ? v.x : v.y; }
constexpr LayoutAxis Across(LayoutAxis axis) {
    return axis == LayoutAxis::Horizontal ? LayoutAxis::Vertical : LayoutAxis::Horizontal;
}

/// The place of something within a larger area.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// 0 for left or top, 0.5 for the middle, 1 for right or bottom.
constexpr float Fraction(Alignment alignment, LayoutAxis axis) {
    const int place = static_cast<int>(alignment);
    return static_cast<float>(axis == LayoutAxis::Horizontal ? place % 3 : place / 3) / 2;
}

}  // namespace engine
