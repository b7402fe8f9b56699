/*
 * Arithmetic for vectors of three floats, nearly all of it usable in constant expressions. The
 * compound operators go through the binary ones, and lengths, distances and equality all rest on
 * SquaredLength, so a change there reaches all of them. The functions that only look at vectors
 * return new values; SmoothDamp also changes the velocity it is given.
 */
#pragma once

#include "engine/maths/Vector2.h"

namespace engine {

/// A vector in space: x points right, y up, z forward.
struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    // Only declared here, since the struct is still incomplete at this point; the constexpr
    // definitions follow below it.
    static const Vector3 Zero;
    static const Vector3 One;
    static const Vector3 Right;
    static const Vector3 Up;
    static const Vector3 Forward;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z) : x(x), y(y), z(z) {}
    // Not explicit, so a Vector2 can stand wherever a Vector3 is expected, with z = 0.
    constexpr Vector3(const Vector2& v, float z = 0) : x(v.x), y(v.y), z(z) {}
    constexpr Vector2 XY() const { return {x, y}; }

    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// Zero for a vector that is too short to have a direction.
    Vector3 Normalized() const {
        const float length = Length();
        return length < 0.00001f ? Vector3() : *this / length;
    }

    constexpr Vector3& operator+=(const Vector3& v) { return *this = *this + v; }
    constexpr Vector3& operator-=(const Vector3& v) { return *this = *this - v; }
    constexpr Vector3& operator*=(float factor) { return *this = *this * factor; }

    friend constexpr Vector3 operator+(const Vector3& a, const Vector3& b) {
        return {a.x + b.x, a.y + b.y, a.z + b.z};
    }
    friend constexpr Vector3 operator-(const Vector3& a, const Vector3& b) {
        return {a.x - b.x, a.y - b.y, a.z - b.z};
    }
    friend constexpr Vector3 operator-(const Vector3& v) { return {-v.x, -v.y, -v.z}; }
    friend constexpr Vector3 operator*(const Vector3& v, float factor) {
        return {v.x * factor, v.y * factor, v.z * factor};
    }
    friend constexpr Vector3 operator*(float factor, const Vector3& v) { return v * factor; }
    friend constexpr Vector3 operator/(const Vector3& v, float divisor) {
        return {v.x / divisor, v.y / divisor, v.z / divisor};
    }
    /// Multiplies component by component.
    friend constexpr Vector3 operator*(const Vector3& a, const Vector3& b) {
        return {a.x * b.x, a.y * b.y, a.z * b.z};
    }
    // Divides component by component; a 0 in b gives infinity or NaN there.
    friend constexpr Vector3 operator/(const Vector3& a, const Vector3& b) {
        return {a.x / b.x, a.y / b.y, a.z / b.z};
    }
    /// Ignores differences as small as rounding errors.
    friend constexpr bool operator==(const Vector3& a, const Vector3& b) {
        // Equal means closer than 0.00001. This does not carry over: x = 0 equals 0.000008, and
        // that equals 0.000016, but 0 does not equal 0.000016. So it is unfit for keys that need
        // exact equality.
        return (a - b).SquaredLength() < 1e-10f;
    }

    static constexpr float Dot(const Vector3& a, const Vector3& b) {
        return a.x * b.x + a.y * b.y + a.z * b.z;
    }
    static float Distance(const Vector3& a, const Vector3& b) { return (a - b).Length(); }
    static constexpr Vector3 Lerp(const Vector3& from, const Vector3& to, float fraction) {
        return from + (to - from) * Clamp01(fraction);
    }
    // A negative most moves away from the goal.
    static Vector3 MoveTowards(const Vector3& from, const Vector3& to, float most);
    /// In degrees, 0 to 180; 0 when one of them has no direction.
    static float Angle(const Vector3& from, const Vector3& to);
    // The caller keeps velocity from one step to the next, as each call reads it and writes the
    // new one.
    static Vector3 SmoothDamp(const Vector3& from, const Vector3& to, Vector3& velocity, float time,
                              float step);
    // The order matters: Right and Up give Forward, while Up and Right give its opposite.
    static constexpr Vector3 Cross(const Vector3& a, const Vector3& b) {
        return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
    }
};

inline constexpr Vector3 Vector3::Zero{0, 0, 0};
inline constexpr Vector3 Vector3::One{1, 1, 1};
inline constexpr Vector3 Vector3::Right{1, 0, 0};
inline constexpr Vector3 Vector3::Up{0, 1, 0};
inline constexpr Vector3 Vector3::Forward{0, 0, 1};

}  // namespace engine
