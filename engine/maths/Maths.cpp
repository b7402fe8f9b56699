#include "engine/maths/Maths.h"

#include <algorithm>
#include <limits>

namespace engine {

float MoveTowards(float from, float to, float most) {
    return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from);
}

float Repeat(float value, float length) {
    return Clamp(value - std::floor(value / length) * length, 0.0f, length);
}

float PingPong(float value, float length) { return length - std::abs(Repeat(value, length * 2) - length); }

float DeltaAngle(float from, float to) {
    const float delta = Repeat(to - from, 360);
    return delta > 180 ? delta - 360 : delta;
}
float LerpAngle(float from, float to, float fraction) {
    return from + DeltaAngle(from, to) * Clamp01(fraction);
}
float MoveTowardsAngle(float from, float to, float most) {
    return MoveTowards(from, from + DeltaAngle(from, to), most);
}

float SmoothDamp(float from, float to, float& velocity, float time, float step) {
    const float rate = 2 / std::max(time, 0.0001f);
    const float x = rate * step;
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float distance = from - to;
    const float change = (velocity + rate * distance) * step;
    const float result = to + (distance + change) * decay;
    if ((to > from) == (result > to)) {
        velocity = 0;
        return to;
    }
    velocity = (velocity - rate * change) * decay;
    return result;
}
float SmoothDampAngle(float from, float to, float& velocity, float time, float step) {
    return SmoothDamp(from, from + DeltaAngle(from, to), velocity, time, step);
}

bool Approximately(float a, float b) {
    const float tolerance =
        std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
    return std::abs(a - b) < tolerance;
}

}  // namespace engine
