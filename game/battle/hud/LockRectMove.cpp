/*
 * Moves a ring of arrows along a path to their resting places, flashes them white once and leaves
 * them red. StartMove builds the path of the first arrow for the given distance and starts Fly. In
 * each frame Fly places that arrow on the path, and the others at the same place turned by equal
 * angles.
 */
#include "game/battle/hud/LockRectMove.h"

#include "engine/scene/Time.h"

using namespace engine;

namespace {

constexpr float MaxDis = 2500;
constexpr float MinDis = 100;
constexpr float MaxRadius = 70;
constexpr float MinRadius = 20;
constexpr int MaxPointCnt = 11;
constexpr float FlashTime = 0.165f;  // seconds from dark to light

constexpr Color LockedColor(1, 0, 0);

/// A value between `far` and `near`, by how far away the target is.
float ByDistance(float distance, float far, float near) {
    // For a radius, a distance of 1300 gives the share (2500 - 1300) / 2400 = 0.5 and so 45,
    // midway between 20 and 70. Beyond 2500 it stays `far`, below 100 `near`.
    return Lerp(far, near, Clamp01((MaxDis - distance) / (MaxDis - MinDis)));
}

Vector2 Turned(const Vector2& point, float degrees) {
    const float sine = std::sin(degrees * ToRadians), cosine = std::cos(degrees * ToRadians);
    return {point.x * cosine - point.y * sine, point.x * sine + point.y * cosine};
}

/// A point on a smooth curve through all points. Beyond its ends the curve goes straight on.
Vector2 PointOn(const std::vector<Vector2>& path, float part) {
    const int segments = static_cast<int>(path.size()) - 1;
    // With 8 points there are 7 segments: part 0.5 gives 3.5, so j is 3 and u is 0.5. At part 1
    // the limit keeps j + 1 inside the path, and u becomes 1.
    const int j = std::min(static_cast<int>(part * segments), segments - 1);
    const float u = part * segments - j;
    const Vector2 b = path[j], c = path[j + 1];
    // A missing neighbour is mirrored from the other two points, which makes a path of two points
    // an even, straight way.
    const Vector2 a = j > 0 ? path[j - 1] : 2 * b - c;
    const Vector2 d = j + 2 <= segments ? path[j + 2] : 2 * c - b;
    return 0.5f * ((3 * b - a - 3 * c + d) * (u * u * u) + (2 * a - 5 * b + 4 * c - d) * (u * u) +
                   (c - a) * u + 2 * b);
}

}  // namespace

void LockRectMove::StartMove(float distance, float time) {
    StopRoutines();
    // Read only before the first path exists, because later the first arrow may be in flight.
    // There must be at least one arrow.
    if (_path.empty()) _fixedPos = ArrowObjs[0]->Frame()->AnchoredPosition();
    CalcPoints(distance);
    if (Object()->IsActive()) StartRoutine(Fly(time));  // the HUD can be hidden meanwhile
}

void LockRectMove::CalcPoints(float distance) {
    if (PathType == RadarPathType::Curve)
        return GenerateCurvePathPoints(ByDistance(distance, MinRadius, MaxRadius));
    const float length = ByDistance(distance, MinStraightLen, MaxStraightLen);
    // From a resting place of (0, 50), a length of 100 lets the arrow start at (0, 150).
    _path = {_fixedPos + length * _fixedPos.Normalized(), _fixedPos};
}

/// The arrows fly in on spirals.
void LockRectMove::GenerateCurvePathPoints(float radius) {
    const auto unwound = [radius](int i) {
        const float angle = 30.0f * static_cast<float>(i + 1) * ToRadians;
        const float sine = std::sin(angle), cosine = std::cos(angle);
        // The involute of a circle: the end of a thread that unwinds from it, 30 degrees for each
        // step.
        return radius * Vector2(cosine + angle * sine, sine - angle * cosine);
    };
    _path.clear();
    // Goes from the outermost point inwards. At i = 0 the two offsets cancel out, so the path ends
    // exactly at the resting place. PointOn needs one segment, hence at least two points.
    for (int i = std::clamp(PointCnt, 2, MaxPointCnt) - 1; i >= 0; --i)
        _path.push_back(_fixedPos + unwound(i) - unwound(0));
}

Routine LockRectMove::Fly(float time) {
    for (float passed = 0; passed < time; passed += Time::Delta()) {
        const float part = passed / time;
        SetScale(2 - part);
        SetPosByTime(part);
        SetColor({1, 0, 0, Clamp01(2 * part)});
        co_await NextFrame();
    }
    // The last part in the loop falls short of 1, so the end is set here.
    SetScale(1);
    SetPosByTime(1);
    for (float passed = 0; passed < 2 * FlashTime; passed += Time::Delta()) {
        // Rises from 0 to 1 at FlashTime and sinks again: after half of FlashTime it is 1 - |0.5 -
        // 1| = 0.5.
        const float white = 1 - std::abs(passed / FlashTime - 1);
        SetColor(Color::Lerp(LockedColor, Color::White, white));
        co_await NextFrame();
    }
    SetColor(LockedColor);
}

void LockRectMove::SetPosByTime(float part) {
    const Vector2 place = PointOn(_path, part);
    const float turn = 360.0f / static_cast<float>(ArrowObjs.size());
    for (size_t k = 0; k < ArrowObjs.size(); ++k)
        ArrowObjs[k]->Frame()->SetAnchoredPosition(Turned(place, turn * static_cast<float>(k)));
}

void LockRectMove::SetColor(const Color& color) {
    for (const auto& arrow : ArrowObjs) arrow->SetColor(color);
}

void LockRectMove::SetScale(float scale) {
    for (const auto& arrow : ArrowObjs) arrow->Object()->SetLocalScale(scale * Vector3::One);
}
