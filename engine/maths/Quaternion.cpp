/*
 * Builds rotations from angles, axes and directions, reads angles back and blends between
 * rotations. The formulas expect unit quaternions, since Inverse only negates x, y and z. A
 * quaternion and its negative are the same rotation, so Slerp and Angle drop the sign of the
 * cosine or of w to take the shorter way. Inputs without a usable direction end in Identity or a
 * shortest turn instead of a division by zero.
 */
#include "engine/maths/Quaternion.h"

namespace engine {
namespace {

Quaternion Blend(const Quaternion& a, float weightA, const Quaternion& b, float weightB) {
    return Quaternion{a.x * weightA + b.x * weightB, a.y * weightA + b.y * weightB,
                      a.z * weightA + b.z * weightB, a.w * weightA + b.w * weightB}
        .Normalized();
}

// Expects perpendicular unit axes with right = up x forward. The divisor s is four times one
// component of the result, and each branch picks a component that is large enough to divide by. A
// half turn about x has trace -1 and takes the next branch, where s = 4 gives {1, 0, 0, 0}.
Quaternion FromAxes(const Vector3& right, const Vector3& up, const Vector3& forward) {
    const float trace = right.x + up.y + forward.z;
    if (trace > 0) {
        const float s = std::sqrt(trace + 1) * 2;
        return {(up.z - forward.y) / s, (forward.x - right.z) / s, (right.y - up.x) / s, s / 4};
    }
    if (right.x > up.y && right.x > forward.z) {
        const float s = std::sqrt(1 + right.x - up.y - forward.z) * 2;
        return {s / 4, (up.x + right.y) / s, (forward.x + right.z) / s, (up.z - forward.y) / s};
    }
    if (up.y > forward.z) {
        const float s = std::sqrt(1 + up.y - right.x - forward.z) * 2;
        return {(up.x + right.y) / s, s / 4, (forward.y + up.z) / s, (forward.x - right.z) / s};
    }
    const float s = std::sqrt(1 + forward.z - right.x - up.y) * 2;
    return {(forward.x + right.z) / s, (forward.y + up.z) / s, s / 4, (right.y - up.x) / s};
}

}  // namespace

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(Dot(*this, *this));
    return length < 1e-10f ? Identity : Quaternion{x / length, y / length, z / length, w / length};
}

Quaternion Quaternion::AngleAxis(float degrees, const Vector3& axis) {
    const Vector3 unit = axis.Normalized();
    if (unit == Vector3::Zero) return Identity;
    // A quaternion holds half the angle, because it acts on a vector from both sides: 180 degrees
    // about an axis gives sine 1 and w close to 0.
    const float half = degrees * ToRadians / 2;
    const float sine = std::sin(half);
    return {unit.x * sine, unit.y * sine, unit.z * sine, std::cos(half)};
}

Quaternion Quaternion::Euler(const Vector3& degrees) {
    const Vector3 half = degrees * (ToRadians / 2);
    const Quaternion aboutX{std::sin(half.x), 0, 0, std::cos(half.x)};
    const Quaternion aboutY{0, std::sin(half.y), 0, std::cos(half.y)};
    const Quaternion aboutZ{0, 0, std::sin(half.z), std::cos(half.z)};
    return aboutY * aboutX * aboutZ;
}

Vector3 Quaternion::EulerAngles() const {
    const Vector3 right = *this * Vector3::Right;
    const Vector3 up = *this * Vector3::Up;
    const Vector3 forward = *this * Vector3::Forward;
    const float level = std::hypot(forward.x, forward.z);
    const float pitch = std::atan2(-forward.y, level);
    // When the rotation looks straight up or down, yaw and roll turn about the same axis. The angle then
    // counts as yaw.
    const float yaw = level > 0.0001f ? std::atan2(forward.x, forward.z) : std::atan2(-right.z, right.x);
    // Pitch turns about the right axis and leaves it in place, so this is where right lies without
    // roll, and roll is the angle away from it. In the straight up or down case it equals right,
    // and roll comes out as 0.
    const Vector3 levelRight(std::cos(yaw), 0, -std::sin(yaw));
    const float roll = std::atan2(-Vector3::Dot(up, levelRight), Vector3::Dot(right, levelRight));
    const auto positive = [](float radians) {
        const float degrees = Repeat(radians * ToDegrees, 360);
        // Repeat can return 360 itself for a tiny negative angle, and the result has to stay below
        // that.
        return degrees >= 360 ? 0 : degrees;
    };
    return {positive(pitch), positive(yaw), positive(roll)};
}

Quaternion Quaternion::FromTo(const Vector3& from, const Vector3& to) {
    const Vector3 a = from.Normalized();
    const Vector3 b = to.Normalized();
    const float cosine = Vector3::Dot(a, b);
    // For nearly opposite directions both the cross product and 1 + cosine come close to 0 and
    // leave no axis. So a half turn about an axis across a first brings it to -a, and the small
    // rest goes through FromTo once more, this time with a cosine near 1. The choice of side keeps
    // it from being parallel to a.
    if (cosine < -0.99999f) {
        const Vector3 side = std::abs(a.y) < 0.9f ? Vector3::Up : Vector3::Right;
        return FromTo(-a, b) * AngleAxis(180, Vector3::Cross(a, side));
    }
    const Vector3 axis = Vector3::Cross(a, b);
    // Normalizing this sum halves the angle without trigonometry: at 90 degrees the axis has
    // length 1 and w is 1, so both become 0.707, the sine and cosine of 45.
    return Quaternion{axis.x, axis.y, axis.z, 1 + cosine}.Normalized();
}

Quaternion Quaternion::LookRotation(const Vector3& direction, const Vector3& up) {
    const Vector3 forward = direction.Normalized();
    if (forward == Vector3()) return Identity;
    const Vector3 right = Vector3::Cross(up, forward).Normalized();
    if (right == Vector3()) return FromTo(Vector3::Forward, forward);
    // The given up may lean towards forward, so the second cross product replaces it with one
    // perpendicular to both axes.
    return FromAxes(right, Vector3::Cross(forward, right), forward);
}

Quaternion Quaternion::Slerp(const Quaternion& from, const Quaternion& to, float fraction) {
    const float part = Clamp01(fraction);
    const float cosine = Dot(from, to);
    const float sign = cosine < 0 ? -1.0f : 1.0f;
    // Near 1 the sine below approaches 0 and can't be divided by. Over so small an angle a
    // straight blend, normalized again, is close enough.
    if (std::abs(cosine) > 0.9995f) return Blend(from, 1 - part, to, part * sign);
    const float angle = std::acos(std::abs(cosine));
    const float sine = std::sin(angle);
    return Blend(from, std::sin((1 - part) * angle) / sine, to, std::sin(part * angle) / sine * sign);
}

float Quaternion::Angle(const Quaternion& from, const Quaternion& to) {
    const Quaternion turn = to * from.Inverse();
    // The length of the vector part is the sine of half the angle. atan2 stays exact for small
    // angles, where acos of w would lose digits.
    const float sine = Vector3(turn.x, turn.y, turn.z).Length();
    return 2 * std::atan2(sine, std::abs(turn.w)) * ToDegrees;
}

Quaternion Quaternion::RotateTowards(const Quaternion& from, const Quaternion& to, float mostDegrees) {
    const float angle = Angle(from, to);
    // With 90 degrees to go and 30 allowed, the fraction is 1/3. The test for 0 prevents a
    // division by zero when mostDegrees is negative; otherwise a negative limit becomes fraction 0
    // and stays at from.
    return angle <= mostDegrees || angle == 0 ? to : Slerp(from, to, mostDegrees / angle);
}

}  // namespace engine
