/*
 * Arithmetic for vectors of four floats, built like that of Vector3, with w treated as a component
 * like the others. The compound operators go through the binary ones, and equality rests on
 * SquaredLength. Conversions from and to Vector3 add or drop w.
 */
#pragma once

#include "engine/maths/Vector3.h"

namespace engine {

struct Vector4 {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 0;

    // Defined below the struct, because its type is incomplete until then.
    static const Vector4 Zero;
    static const Vector4 One;

    constexpr Vector4() = default;
    constexpr Vector4(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}
    constexpr Vector4(const Vector3& v, float w) : x(v.x), y(v.y), z(v.z), w(w) {}
    // Drops w without dividing by it: (2, 4, 6, 2) gives (2, 4, 6), not (1, 2, 3).
    constexpr Vector3 XYZ() const { return {x, y, z}; }

    constexpr float SquaredLength() const { return x * x + y * y + z * z + w * w; }

    constexpr Vector4& operator+=(const Vector4& v) { return *this = *this + v; }
    constexpr Vector4& operator-=(const Vector4& v) { return *this = *this - v; }
    constexpr Vector4& operator*=(float factor) { return *this = *this * factor; }

    friend constexpr Vector4 operator+(const Vector4& a, const Vector4& b) {
        return {a.x + b.x, a.y + b.y, a.z + b.z, a.w + b.w};
    }
    friend constexpr Vector4 operator-(const Vector4& a, const Vector4& b) {
        return {a.x - b.x, a.y - b.y, a.z - b.z, a.w - b.w};
    }
    friend constexpr Vector4 operator-(const Vector4& v) { return {-v.x, -v.y, -v.z, -v.w}; }
    friend constexpr Vector4 operator*(const Vector4& v, float factor) {
        return {v.x * factor, v.y * factor, v.z * factor, v.w * factor};
    }
    friend constexpr Vector4 operator*(float factor, const Vector4& v) { return v * factor; }
    friend constexpr Vector4 operator/(const Vector4& v, float divisor) {
        return {v.x / divisor, v.y / divisor, v.z / divisor, v.w / divisor};
    }
    /// Multiplies component by component.
    friend constexpr Vector4 operator*(const Vector4& a, const Vector4& b) {
        return {a.x * b.x, a.y * b.y, a.z * b.z, a.w * b.w};
    }
    // Divides component by component; a 0 in b gives infinity or NaN there.
    friend constexpr Vector4 operator/(const Vector4& a, const Vector4& b) {
        return {a.x / b.x, a.y / b.y, a.z / b.z, a.w / b.w};
    }
    /// Ignores differences as small as rounding errors.
    friend constexpr bool operator==(const Vector4& a, const Vector4& b) {
        // The limit is 0.00001 for the length of the difference, w included. Two vectors that both
        // equal a third may still differ from each other.
        return (a - b).SquaredLength() < 1e-10f;
    }

    // Here w counts too, so vectors with w = 1 get 1 more than the product of their XYZ parts.
    static constexpr float Dot(const Vector4& a, const Vector4& b) {
        return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    }
};

inline constexpr Vector4 Vector4::Zero{0, 0, 0, 0};
inline constexpr Vector4 Vector4::One{1, 1, 1, 1};

}  // namespace engine
