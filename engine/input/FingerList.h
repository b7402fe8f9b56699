#pragma once

#include <vector>

#include "engine/maths/Vector2.h"

namespace engine {

/// A finger on the screen, in pixels from the bottom left.
struct Finger {
    int id = 0;
    Vector2 startPosition;
    Vector2 position;
    Vector2 movement;  // since the last frame

    bool IsMoving() const { return movement.SquaredLength() > 0; }
    float DistanceFromStart() const { return Vector2::Distance(position, startPosition); }
};

/// The fingers of one gesture, in the order in which they came down.
class FingerList {
public:
    std::vector<Finger> fingers;

    int Count() const { return static_cast<int>(fingers.size()); }
    const Finger& operator[](int index) const { return fingers[static_cast<size_t>(index)]; }

    Vector2 AveragePosition() const;
    Vector2 AverageStartPosition() const;
    Vector2 AverageMovement() const;
    float AverageDistanceFromStart() const;
    bool AllMoving() const;
    /// A tolerance of 0 allows one direction only, 1 everything up to a right angle.
    bool MoveInSameDirection(float tolerance) const;
    /// The distance between the first two fingers; 0 when there are fewer.
    float Gap() const;
};

}  // namespace engine
