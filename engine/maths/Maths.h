#pragma once

#include <cmath>
#include <cstdlib>

namespace engine {

constexpr float Pi = 3.14159265f;
constexpr float ToRadians = Pi / 180;
constexpr float ToDegrees = 180 / Pi;

/// When the bounds are the wrong way round, a value below `lowest` still becomes `lowest`.
template <class T>
constexpr T Clamp(T value, T lowest, T highest) {
    return value < lowest ? lowest : value > highest ? highest : value;
}
constexpr float Clamp01(float value) { return Clamp(value, 0.0f, 1.0f); }

/// The fraction is held within 0 and 1.
constexpr float Lerp(float from, float to, float fraction) { return from + (to - from) * Clamp01(fraction); }
/// Where a value lies between two others, within 0 and 1.
constexpr float InverseLerp(float from, float to, float value) {
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}
float MoveTowards(float from, float to, float most);

/// The rest of the value after whole lengths, from 0 to length, also for negative values.
float Repeat(float value, float length);
/// Goes up to length and back to 0 while the value grows.
float PingPong(float value, float length);

/// Angles in degrees: the shorter way from one to another, within -180 and 180.
float DeltaAngle(float from, float to);
float LerpAngle(float from, float to, float fraction);
float MoveTowardsAngle(float from, float to, float most);

/// Follows a goal as a damped spring would: it gets there in about the given time and never goes beyond. The
/// caller keeps the velocity.
float SmoothDamp(float from, float to, float& velocity, float time, float step);
float SmoothDampAngle(float from, float to, float& velocity, float time, float step);

bool Approximately(float a, float b);
/// Rounds to the nearest whole number, and halves to the even one.
inline float Round(float value) { return std::nearbyint(value); }
inline int RoundToInt(float value) { return static_cast<int>(std::nearbyint(value)); }

}  // namespace engine
