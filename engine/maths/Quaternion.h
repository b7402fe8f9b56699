#pragma once

#include "engine/maths/Vector3.h"

namespace engine {

/// A rotation. `a * b` turns by b first. Angles are in degrees: positive x lowers the nose, y turns it right,
/// z rolls left; together they apply z, then x, then y.
struct Quaternion {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    static const Quaternion Identity;

    static Quaternion Euler(const Vector3& degrees);
    static Quaternion Euler(float x, float y, float z) { return Euler({x, y, z}); }
    static Quaternion AngleAxis(float degrees, const Vector3& axis);
    /// The shortest turn that brings one direction to another.
    static Quaternion FromTo(const Vector3& from, const Vector3& to);
    /// Looks along the direction with up above it. Along up itself it is the shortest turn from forward.
    static Quaternion LookRotation(const Vector3& direction, const Vector3& up = Vector3::Up);
    static Quaternion Slerp(const Quaternion& from, const Quaternion& to, float fraction);
    static Quaternion RotateTowards(const Quaternion& from, const Quaternion& to, float mostDegrees);
    static float Angle(const Quaternion& from, const Quaternion& to);
    static constexpr float Dot(const Quaternion& a, const Quaternion& b) {
        return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
    }

    /// Its angles in degrees, each from 0 up to 360.
    Vector3 EulerAngles() const;
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    Quaternion Normalized() const;

    friend constexpr Quaternion operator*(const Quaternion& a, const Quaternion& b) {
        return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
                a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
    }
    friend constexpr Vector3 operator*(const Quaternion& rotation, const Vector3& v) {
        const Vector3 axis(rotation.x, rotation.y, rotation.z);
        const Vector3 across = 2 * Vector3::Cross(axis, v);
        return v + across * rotation.w + Vector3::Cross(axis, across);
    }
    /// Ignores differences as small as rounding errors.
    friend constexpr bool operator==(const Quaternion& a, const Quaternion& b) {
        const float sign = Dot(a, b) < 0 ? -1.0f : 1.0f;  // all numbers negated are the same rotation
        const Quaternion way{a.x - sign * b.x, a.y - sign * b.y, a.z - sign * b.z, a.w - sign * b.w};
        return Dot(way, way) < 1e-10f;
    }
};

inline constexpr Quaternion Quaternion::Identity{0, 0, 0, 1};

}  // namespace engine
