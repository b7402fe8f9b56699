/*
 * Provides arithmetic on pairs of floats, with length, direction, blending and steps towards a
 * goal on top. The operators carry the formulas: compound assignment, Normalized, Distance and
 * Lerp are all written with them, so a change there reaches the rest. MoveTowards, Angle and
 * SmoothDamp are only declared here, which keeps this header free of Vector3.
 */
#pragma once

#include "engine/maths/Maths.h"

namespace engine {

struct Vector2 {
    float x = 0;
    float y = 0;

    // Defined after the struct, since a constexpr value needs the complete type.
    static const Vector2 Zero;
    static const Vector2 One;
    static const Vector2 Up;
    static const Vector2 Right;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}

    // Enough for comparing lengths, and unlike Length it needs no square root, so it can be
    // constexpr.
    constexpr float SquaredLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquaredLength()); }
    /// Zero for a vector that is too short to have a direction.
    Vector2 Normalized() const {
        const float length = Length();
        // The limit also covers length 0, which would otherwise divide by zero. A caller can test
        // the result against Zero to find out.
        return length < 0.00001f ? Vector2() : *this / length;
    }

    constexpr Vector2& operator+=(const Vector2& v) { return *this = *this + v; }
    constexpr Vector2& operator-=(const Vector2& v) { return *this = *this - v; }
    constexpr Vector2& operator*=(float factor) { return *this = *this * factor; }

    friend constexpr Vector2 operator+(const Vector2& a, const Vector2& b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Vector2 operator-(const Vector2& a, const Vector2& b) { return {a.x - b.x, a.y - b.y}; }
    friend constexpr Vector2 operator-(const Vector2& v) { return {-v.x, -v.y}; }
    friend constexpr Vector2 operator*(const Vector2& v, float factor) {
        return {v.x * factor, v.y * factor};
    }
    friend constexpr Vector2 operator*(float factor, const Vector2& v) { return v * factor; }
    friend constexpr Vector2 operator/(const Vector2& v, float divisor) {
        return {v.x / divisor, v.y / divisor};
    }
    /// Multiplies component by component.
    friend constexpr Vector2 operator*(const Vector2& a, const Vector2& b) { return {a.x * b.x, a.y * b.y}; }
    // Doesn't check for zeros: a 0 in b makes that component infinite or NaN.
    friend constexpr Vector2 operator/(const Vector2& a, const Vector2& b) { return {a.x / b.x, a.y / b.y}; }
    /// Ignores differences as small as rounding errors.
    friend constexpr bool operator==(const Vector2& a, const Vector2& b) {
        // The limit applies to the square, so vectors less than 0.00001 apart are equal, however
        // long they are. This doesn't chain: (0, 0) equals (0.000008, 0), which equals (0.000016,
        // 0), yet the first and the last differ. Such vectors therefore don't suit lookups that
        // need strict equality.
        return (a - b).SquaredLength() < 1e-10f;
    }

    static constexpr float Dot(const Vector2& a, const Vector2& b) { return a.x * b.x + a.y * b.y; }
    static float Distance(const Vector2& a, const Vector2& b) { return (a - b).Length(); }
    static constexpr Vector2 Lerp(const Vector2& from, const Vector2& to, float fraction) {
        // The clamp prevents overshooting: from (0, 0) to (10, 20), a fraction of 1.5 still gives
        // (10, 20).
        return from + (to - from) * Clamp01(fraction);
    }
    static Vector2 MoveTowards(const Vector2& from, const Vector2& to, float most);
    /// In degrees, 0 to 180; 0 when one of them has no direction.
    static float Angle(const Vector2& from, const Vector2& to);
    // Reads and updates velocity, so the caller keeps one variable for each motion and passes it
    // again at the next step.
    static Vector2 SmoothDamp(const Vector2& from, const Vector2& to, Vector2& velocity, float time,
                              float step);
};

inline constexpr Vector2 Vector2::Zero{0, 0};
inline constexpr Vector2 Vector2::One{1, 1};
inline constexpr Vector2 Vector2::Up{0, 1};
inline constexpr Vector2 Vector2::Right{1, 0};

}  // namespace engine
