/*
 * Tries the sides for a bubble in up to three rounds: those in dir, then fillDir, then all four.
 * Within a round the order is left, top, right, bottom, and the first side with room wins.
 */
#include "game/ui/pages/BubblePlace.h"

#include <algorithm>

using namespace engine;

namespace {

/// The order is that of GetIntPos.
constexpr std::pair<Direction, Vector2> Sides[] = {{Direction::Left, {-1, 0}},
                                                   {Direction::Top, {0, 1}},
                                                   {Direction::Right, {1, 0}},
                                                   {Direction::Bottom, {0, -1}}};

bool Includes(Direction all, Direction side) { return (static_cast<int>(all) & static_cast<int>(side)) != 0; }

}  // namespace

BubblePlace::Bubble BubblePlace::CalculationBubble(const Rectangle& canvas, const Vector3& clickPos,
                                                   const Vector2& clickSize, const Vector2& bubble,
                                                   Direction dir, const Vector2& offset, Direction fillDir) {
    const SceneObject& space = *canvas.Object();
    const Rect whole = canvas.LocalRect();
    // Holds the places where the bubble's middle may be: for a canvas from -500 to 500 and a
    // bubble 200 wide, x goes from -400 to 400.
    const Rect area =
        Rect::Between(whole.Position() + bubble / 2, whole.Position() + whole.Size() - bubble / 2);
    const Vector2 middle = space.PointToLocal(clickPos).XY();
    const auto placeOn = [&](const Vector2& side) {
        return middle + side * ((clickSize + bubble) / 2 + offset);
    };
    const auto at = [&](Direction side, const Vector2& place) {
        return Bubble{space.PointToWorld(place), side};
    };
    for (const Direction allowed : {dir, fillDir, Direction::Auto})
        for (const auto& [side, step] : Sides) {
            const Vector2 place = placeOn(step);
            const Vector2 inside(Clamp(place.x, area.x, area.Right()), Clamp(place.y, area.y, area.Top()));
            // Only the direction away from the element decides about room, because clamping there
            // would push the bubble over the element. The other coordinate may change freely.
            const bool hasRoom = step.x == 0 ? inside.y == place.y : inside.x == place.x;
            if (Includes(allowed, side) && hasRoom) return at(side, inside);
        }
    // With no room on any side the place is not clamped, so the bubble can reach past the canvas.
    // Here fillDir must be a single side, or GetIntPos throws.
    return at(fillDir, placeOn(Sides[GetIntPos(fillDir)].second));
}

int BubblePlace::GetIntPos(Direction dir) {
    const auto* side = std::ranges::find(Sides, dir, &std::pair<Direction, Vector2>::first);
    if (side == std::end(Sides)) throw Error("a bubble needs a single side");
    return static_cast<int>(side - Sides);
}
