/*
 * Reduces the fingers of a gesture to single values by which it can be judged. Nothing here
 * changes the list, and it may be empty.
 */
#include "engine/input/FingerList.h"

#include <algorithm>

namespace engine {

namespace {
// The sum starts at zero and is returned as it is without fingers, which avoids a division by
// zero.
template <class Read>
auto Average(const std::vector<Finger>& fingers, Read read) {
    decltype(read(fingers[0])) sum{};
    for (const Finger& finger : fingers) sum += read(finger);
    return fingers.empty() ? sum : sum / static_cast<float>(fingers.size());
}
}  // namespace

Vector2 FingerList::AveragePosition() const {
    return Average(fingers, [](const Finger& finger) { return finger.position; });
}
Vector2 FingerList::AverageStartPosition() const {
    return Average(fingers, [](const Finger& finger) { return finger.startPosition; });
}
Vector2 FingerList::AverageMovement() const {
    return Average(fingers, [](const Finger& finger) { return finger.movement; });
}
// Averages lengths, not vectors: two fingers that move 10 pixels in opposite directions give 10,
// though their average movement is 0.
float FingerList::AverageDistanceFromStart() const {
    return Average(fingers, [](const Finger& finger) { return finger.DistanceFromStart(); });
}

// True without fingers, unlike MoveInSameDirection.
bool FingerList::AllMoving() const {
    return std::all_of(fingers.begin(), fingers.end(),
                       [](const Finger& finger) { return finger.IsMoving(); });
}

bool FingerList::MoveInSameDirection(float tolerance) const {
    if (fingers.empty()) return false;
    const Vector2 first = fingers[0].movement.Normalized();
    // Compares with the first finger only. A tolerance of 0.1 allows about 26 degrees to either
    // side of it, so two others may be 52 apart.
    return std::all_of(fingers.begin(), fingers.end(), [&](const Finger& finger) {
        return Vector2::Dot(first, finger.movement.Normalized()) >= 1 - tolerance;
    });
}

float FingerList::Gap() const {
    return Count() < 2 ? 0 : Vector2::Distance(fingers[0].position, fingers[1].position);
}

}  // namespace engine
