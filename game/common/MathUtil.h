#pragma once

#include "engine/maths/Vector3.h"

/// Rotates vectors, and works with angles from 0 to 360. An arc runs upwards from its first angle to its
/// second, over 0 when that is smaller.
class MathUtil {
public:
    static engine::Vector2 GetVerticalVec(const engine::Vector2& sourceVec, bool clockwise);
    static engine::Vector3 RotateVector2(const engine::Vector2& sourceVec, float angle) {
        return RotateVector2(sourceVec.x, sourceVec.y, angle);
    }
    static engine::Vector2 RotateVector2(float x, float y, float angle);
    /// The axis must have the length 1.
    static engine::Vector3 RotateVector3(const engine::Vector3& p, const engine::Vector3& n, float angle);

    /// The same angle between 0 and 360. 360 stays as it is.
    static float PruneAngleTo_0_360(float angle);
    static float CalcIncludedAngle(float fromAngle, float toAngle);
    static bool IsAngleBetween(float angle, float angleFrom, float angleTo);
    /// The angle if it lies on the arc; otherwise the nearer end of the arc.
    static float ClampAngle(float angle, float angleFrom, float angleTo);
};

/// For scripts; the game says engine::Lerp.
class MathHelper {
public:
    /// Steps beyond 0 and 1 give values beyond both ends.
    static float Lerp(double from, double to, double step) {
        return static_cast<float>((to - from) * step + from);
    }
};
