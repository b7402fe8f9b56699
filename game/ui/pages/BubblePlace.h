#pragma once

#include "engine/ui/Rectangle.h"

/// The sides of an element that a bubble may stand on; they can be combined.
enum class Direction {
    None = 0,
    Left = 1,
    Top = 2,
    Right = 4,
    Bottom = 8,
    Auto = Left | Top | Right | Bottom
};

/// Finds a place for a bubble beside an element.
class BubblePlace {
public:
    struct Bubble {
        engine::Vector3 Pos;
        Direction Dir = Direction::None;
    };
    /// Chooses the first allowed side with room for the bubble, otherwise `fillDir`, and any other side when
    /// there is none either. Near a corner of the canvas the bubble moves along the element. Positions are
    /// middles in the world, sizes and the distance between the two are in the canvas's units.
    static Bubble CalculationBubble(const engine::Rectangle& canvas, const engine::Vector3& clickPos,
                                    const engine::Vector2& clickSize, const engine::Vector2& bubble,
                                    Direction dir, const engine::Vector2& offset, Direction fillDir);
    /// 0 to 3 for left, top, right and bottom. Combined sides are an error.
    static int GetIntPos(Direction dir);
};
