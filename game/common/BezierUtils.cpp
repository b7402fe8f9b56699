/*
 * Evaluates Bézier curves and measures quadratic ones. Points and directions come straight from
 * the polynomials, and Bezier2Length uses a closed formula instead of adding up small steps.
 * Bezier2InvertLength searches for t with that length and with Bezier2Speed as its slope.
 */
#include "game/common/BezierUtils.h"

using namespace engine;

namespace {
// The sums are made in double because Bezier2Length subtracts products of nearly equal size.
double Dot(const Vector3& a, const Vector3& b) {
    return double{a.x} * b.x + double{a.y} * b.y + double{a.z} * b.z;
}
}  // namespace

Vector3 BezierUtils::Bezier3(const Vector3& p0, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                             float t) {
    t = Clamp01(t);
    const float s = 1 - t;
    // The weights add up to 1; at t = 0.5 they are 1/8, 3/8, 3/8 and 1/8.
    return s * s * s * p0 + 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t * p3;
}

Vector3 BezierUtils::Bezier3Tangent(const Vector3& p0, const Vector3& p1, const Vector3& p2,
                                    const Vector3& p3, float t) {
    t = Clamp01(t);
    const float s = 1 - t;
    // The derivative's factor 3 is left out, since normalizing removes it.
    return (s * s * (p1 - p0) + 2 * s * t * (p2 - p1) + t * t * (p3 - p2)).Normalized();
}

Vector3 BezierUtils::Bezier2(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t) {
    // The general formula would also stay on this line, but slow down towards the end: at t = 0.5
    // it is 3/4 of the way, while this is halfway.
    if (p1 == p2) return Vector3::Lerp(p0, p1, t);
    t = Clamp01(t);
    const float s = 1 - t;
    return s * s * p0 + 2 * t * s * p1 + t * t * p2;
}

Vector3 BezierUtils::Bezier2Tangent(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t) {
    // The general form would have no direction at t = 1, where only p2 - p1 = 0 remains.
    if (p1 == p2) return (p1 - p0).Normalized();
    return Vector3::Lerp(p1 - p0, p2 - p1, t).Normalized();
}

float BezierUtils::Bezier2Speed(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t) {
    return 2 * Vector3::Lerp(p1 - p0, p2 - p1, t).Length();
}

float BezierUtils::Bezier2Length(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t) {
    t = Clamp01(t);
    if (p1 == p2) return Vector3::Distance(p0, p1) * t;
    // The speed is the root of a t² + b t + c; this is its integral.
    const Vector3 bend = 2 * (p0 - 2 * p1 + p2), start = 2 * (p1 - p0);
    const double a = Dot(bend, bend), b = 2 * Dot(bend, start), c = Dot(start, start);
    // With almost no bend the speed is constant, and the formula below would divide by almost
    // zero. Points at 0, 1 and 2 on an axis have speed 2, so t = 0.5 gives 1.
    if (a <= 1e-14 * c) return static_cast<float>(std::sqrt(c)) * t;
    const double root = std::sqrt(a), slope = 2 * a * t + b;
    // Rounding can push the square slightly below 0 where the curve nearly stops; max keeps the
    // root valid.
    const double startSpeed = std::sqrt(c), speed = std::sqrt(std::max(0.0, (a * t + b) * t + c));
    double length = (slope * speed - b * startSpeed) / (4 * a);
    // This is 0 when bend and start are parallel, and the logarithm may then divide by 0. For
    // points at 0, 1 and 0 on an axis, a = 16, b = -16 and c = 4; at t = 1 the first term alone
    // gives (16 * 2 + 16 * 2) / 64 = 1, half a unit out and half back.
    const double width = 4 * a * c - b * b;
    // Otherwise the points lie on one line, where the curve may turn back.
    if (width > 1e-12 * a * c)
        length += width / (8 * a * root) * std::log((2 * root * speed + slope) / (2 * root * startSpeed + b));
    return static_cast<float>(length);
}

float BezierUtils::Bezier2InvertLength(const Vector3& p0, const Vector3& p1, const Vector3& p2, float t,
                                       float l) {
    // The answer is kept between these two. Each round moves one of them to t, depending on
    // whether the curve up to t is too short or too long.
    float low = 0, high = 1;
    t = Clamp01(t);
    while (high - low > 1e-6f) {
        const float beyond = Bezier2Length(p0, p1, p2, t) - l;
        (beyond < 0 ? low : high) = t;
        // A Newton step: the missing length divided by the speed. For points at 0, 1 and 2, l = 1
        // and a guess of 0, it leads to 0 + 1/2 = 0.5.
        float next = t - beyond / Bezier2Speed(p0, p1, p2, t);
        // Written with a negation so that NaN, from a speed of 0, also falls back to halving.
        if (!(next > low && next < high)) next = (low + high) / 2;
        if (std::abs(next - t) < 1e-6f) return next;
        t = next;
    }
    return high;
}
