/*
 * Works in degrees and turns them to radians only for sines and cosines. ClampAngle first brings
 * its angles into the range from 0 to 360, which IsAngleBetween relies on.
 */
#include "game/common/MathUtil.h"

using namespace engine;

Vector2 MathUtil::GetVerticalVec(const Vector2& sourceVec, bool clockwise) {
    // Clockwise, (0, 1) becomes (1, 0); otherwise it becomes (-1, 0).
    return clockwise ? Vector2(sourceVec.y, -sourceVec.x) : Vector2(-sourceVec.y, sourceVec.x);
}

Vector2 MathUtil::RotateVector2(float x, float y, float angle) {
    const float c = std::cos(angle * ToRadians), s = std::sin(angle * ToRadians);
    return {x * c - y * s, x * s + y * c};
}

Vector3 MathUtil::RotateVector3(const Vector3& p, const Vector3& n, float angle) {
    const float c = std::cos(angle * ToRadians), s = std::sin(angle * ToRadians);
    // This is Rodrigues' formula; an axis of another length would distort the result.
    return p * c + Vector3::Cross(n, p) * s + n * (Vector3::Dot(n, p) * (1 - c));
}

float MathUtil::PruneAngleTo_0_360(float angle) {
    // For -30 one turn is added, which gives 330; for -370 two, which gives 350.
    if (angle < 0) return angle + 360 * std::ceil(angle / -360);
    if (angle > 360) return angle - 360 * std::floor(angle / 360);
    return angle;
}

float MathUtil::CalcIncludedAngle(float fromAngle, float toAngle) {
    // From 350 to 10 this is 360 - 350 + 10 = 20.
    return toAngle >= fromAngle ? toAngle - fromAngle : 360 - fromAngle + toAngle;
}

bool MathUtil::IsAngleBetween(float angle, float angleFrom, float angleTo) {
    if (angleFrom <= angleTo) return angleFrom <= angle && angle <= angleTo;
    // An arc over 0 is tested in two pieces: from 350 to 10, these are 0 to 10 and 350 to 360.
    return (0 <= angle && angle <= angleTo) || (angleFrom <= angle && angle <= 360);
}

float MathUtil::ClampAngle(float angle, float angleFrom, float angleTo) {
    const float a = PruneAngleTo_0_360(angle), from = PruneAngleTo_0_360(angleFrom),
                to = PruneAngleTo_0_360(angleTo);
    if (IsAngleBetween(a, from, to)) return a;
    const float middle = (from + to) * 0.5f;
    // Here the gap lies between `to` and `from`, so the middle halves the gap: with 350 to 10 it
    // is 180, and 100 goes to 10.
    if (to < from) return a <= middle ? to : from;
    // Beyond this point the other end is nearer. For the arc from 10 to 50 it is 210, so 200 goes
    // to 50 and 220 to 10.
    const float opposite = PruneAngleTo_0_360(middle + 180);
    // The opposite point has wrapped over 0: for 200 to 300 it is 70, so 60 goes to 300 and 100 to
    // 200.
    if (from >= opposite) return a < opposite || a > from ? to : from;
    return a <= from || a >= opposite ? from : to;
}
