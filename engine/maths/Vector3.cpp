/*
 * Moves a vector towards another by a limited step or with damping, and measures the angle between
 * two.
 */
#include "engine/maths/Vector3.h"

namespace engine {

Vector3 Vector3::MoveTowards(const Vector3& from, const Vector3& to, float most) {
    const float distance = Distance(from, to);
    // From (0, 0, 0) to (10, 0, 0) with most 4, the factor is 0.4. The test for 0 prevents 0 / 0
    // when most is negative.
    return distance <= most || distance == 0 ? to : from + (to - from) * (most / distance);
}

float Vector3::Angle(const Vector3& from, const Vector3& to) {
    const float lengths = std::sqrt(from.SquaredLength() * to.SquaredLength());
    // Rounding can push the quotient just past 1, where acos gives NaN.
    return lengths < 1e-15f ? 0 : std::acos(Clamp(Dot(from, to) / lengths, -1.0f, 1.0f)) * ToDegrees;
}

// When the result would lie beyond the goal, it becomes the goal.
Vector3 Vector3::SmoothDamp(const Vector3& from, const Vector3& to, Vector3& velocity, float time,
                            float step) {
    const float rate = 2 / std::fmax(time, 0.0001f);
    const float x = rate * step;
    // Close to e to the power of -x: for x = 1 it is 1 / 2.715, about 0.368.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const Vector3 distance = from - to;
    const Vector3 change = (velocity + rate * distance) * step;
    const Vector3 result = to + (distance + change) * decay;
    if (Dot(to - from, result - to) > 0) {
        velocity = Zero;
        return to;
    }
    velocity = (velocity - rate * change) * decay;
    return result;
}

}  // namespace engine
