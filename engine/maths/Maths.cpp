/*
 * Moves and blends plain numbers and angles in degrees. The angle versions take from + DeltaAngle
 * as their goal, which is the nearest equal of the angle asked for, and then go on as with plain
 * numbers. Their results are therefore not wrapped: halfway from 350 to 10 is 360.
 */
#include "engine/maths/Maths.h"

#include <algorithm>
#include <limits>

#include "engine/maths/Vector3.h"

namespace engine {

float MoveTowards(float from, float to, float most) {
    return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from);
}

float Repeat(float value, float length) {
    // floor rounds down, so -30 with length 360 gives 330. For a tiny negative value, rounding can
    // still yield length itself.
    return Clamp(value - std::floor(value / length) * length, 0.0f, length);
}

float PingPong(float value, float length) { return length - std::abs(Repeat(value, length * 2) - length); }

float DeltaAngle(float from, float to) {
    // From 10 to 350 this is 340, which then becomes -20. Exactly 180 stays positive.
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
    Vector3 speed(velocity, 0, 0);
    const Vector3 result = Vector3::SmoothDamp({from, 0, 0}, {to, 0, 0}, speed, time, step);
    velocity = speed.x;
    return result.x;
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
