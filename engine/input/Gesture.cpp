/*
 * Measures the direction of moves, the angle between them and the age of a gesture.
 */
#include "engine/input/Gesture.h"

#include "engine/input/GestureRecognizer.h"
#include "engine/scene/Time.h"

namespace engine {

SwipeDirection DirectionOf(const Vector2& move) {
    if (move.SquaredLength() == 0) return SwipeDirection::None;
    constexpr SwipeDirection Directions[] = {
        SwipeDirection::Right, SwipeDirection::UpperRight, SwipeDirection::Up,   SwipeDirection::UpperLeft,
        SwipeDirection::Left,  SwipeDirection::LowerLeft,  SwipeDirection::Down, SwipeDirection::LowerRight};
    // Half a sector is added so that each is centred on its direction: straight down, -90 becomes
    // -67.5, wraps to 292.5 and lands in sector 6.
    const float degrees = Repeat(std::atan2(move.y, move.x) * ToDegrees + 22.5f, 360);
    return Directions[static_cast<int>(degrees / 45) % 8];
}

float SignedAngle(const Vector2& from, const Vector2& to) {
    // Both products grow alike with the lengths, so the vectors needn't be normalized.
    return std::atan2(from.x * to.y - from.y * to.x, Vector2::Dot(from, to));
}

float Gesture::ElapsedTime() const { return static_cast<float>(Time::SinceStart() - _startTime); }

}  // namespace engine
