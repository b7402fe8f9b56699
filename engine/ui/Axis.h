/*
 * Lets layout code be written once for both directions, by choosing x or y through a value.
 */
#pragma once

#include "engine/maths/Vector2.h"

namespace engine {

enum class Axis { Horizontal, Vertical };

constexpr float Along(const Vector2& v, Axis axis) { return axis == Axis::Horizontal ? v.x : v.y; }
constexpr float& Along(Vector2& v, Axis axis) { return axis == Axis::Horizontal ? v.x : v.y; }
constexpr Axis Across(Axis axis) { return axis == Axis::Horizontal ? Axis::Vertical : Axis::Horizontal; }

/// Where something lies in what holds it.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// From 0, left or top, to 1.
constexpr float Fraction(Alignment alignment, Axis axis) {
    const int place = static_cast<int>(alignment);
    // The enumerators run row by row: BottomLeft is 6, so 6 % 3 = 0 and 6 / 3 = 2, which give 0
    // and 1.
    return static_cast<float>(axis == Axis::Horizontal ? place % 3 : place / 3) / 2;
}

}  // namespace engine
