#include "engine/maths/Vector2.h"

namespace engine {

Vector2 Vector2::Normalized() const {
    const float length = Length();
    return length < 0.00001f ? Vector2() : *this / length;
}

Vector2 Vector2::MoveTowards(const Vector2& from, const Vector2& to, float most) {
    const float distance = Distance(from, to);
    return distance <= most || distance == 0 ? to : from + (to - from) * (most / distance);
}

float Vector2::Angle(const Vector2& from, const Vector2& to) {
    const float lengths = std::sqrt(from.SquaredLength() * to.SquaredLength());
    return lengths < 1e-15f ? 0 : std::acos(Clamp(Dot(from, to) / lengths, -1.0f, 1.0f)) * ToDegrees;
}

// As for floats; the goal is passed when the result lies beyond it as seen from the start.
Vector2 Vector2::SmoothDamp(const Vector2& from, const Vector2& to, Vector2& velocity, float time,
                            float step) {
    const float rate = 2 / std::fmax(time, 0.0001f);
    const float x = rate * step;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const Vector2 distance = from - to;
    const Vector2 change = (velocity + rate * distance) * step;
    const Vector2 result = to + (distance + change) * decay;
    if (Dot(to - from, result - to) > 0) {
        velocity = Zero;
        return to;
    }
    velocity = (velocity - rate * change) * decay;
    return result;
}

}  // namespace engine
