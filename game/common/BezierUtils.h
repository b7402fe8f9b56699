#pragma once

#include "engine/maths/Vector3.h"

/// Curves through space, given by four points or by three. t goes from 0 at the start to 1 at the end. With
/// three points of which the last two are equal, the curve is the straight line between them. For scripts.
class BezierUtils {
public:
    using Vector3 = engine::Vector3;

    static Vector3 Bezier3(const Vector3& p0, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                           float t);
    /// The curve's direction, with length 1; zero where the curve stands still.
    static Vector3 Bezier3Tangent(const Vector3& p0, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                                  float t);

    static Vector3 Bezier2(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t);
    static Vector3 Bezier2Tangent(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t);
    /// How far the point moves for each unit of t.
    static float Bezier2Speed(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t);
    /// The way along the curve from its start to t.
    static float Bezier2Length(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t);
    /// The t at which Bezier2Length is l; the nearer end when there is none. A good guess saves time.
    static float Bezier2InvertLength(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t,
                                     float l);
};
