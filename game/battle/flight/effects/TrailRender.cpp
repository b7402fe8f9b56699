/*
 * Draws a line behind a wing tip through the places it has lately passed. SetUp binds the motion
 * and picks the line's points; until then LateUpdate does nothing. Each frame then records the
 * tip's place in a ring buffer, works out how far back the line reaches, and only after that
 * places the points, which depend on that scale. On the player's plane, messages about manoeuvres
 * set state that alters brightness and shape.
 */
#include "game/battle/flight/effects/TrailRender.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

namespace {

constexpr float TrailLen = 67.08f;
constexpr float HistoryLength = 10;  // how many steps the line reaches back before it is scaled
// Steps back for each point, closest together near the tip. No entry may exceed HistoryLength,
// since the cap in MeasureLength takes that as the farthest.
constexpr float PlayerPoints[] = {0,    0.15f, 0.45f, 0.75f, 1.05f, 1.5f, 2.1f, 2.7f, 3.3f,
                                  3.9f, 4.5f,  5.1f,  5.7f,  6.3f,  6.9f, 7.5f, 8.1f, HistoryLength};
constexpr float OtherPoints[] = {0, 0.75f, 2.1f, 3.9f, 5.7f, 7.5f, 8.1f, HistoryLength};

const Color HeadColor = Color32{255, 255, 255, 100};
const Color TailColor = Color32{255, 255, 255, 150};

Color Faded(Color color, float opacity) {
    color.a *= opacity;
    return color;
}

}  // namespace

void TrailRender::SetUp(PlaneHierarchyKeeper* keeper) {
    _motion = keeper->Motion;
    const auto* player = dynamic_cast<PlayerPlaneHierarchyKeeper*>(keeper);
    _isMyself = player;
    _freshPoints = player ? std::span<const float>(PlayerPoints) : OtherPoints;
    LineRenderer->points.resize(_freshPoints.size());
    if (!player) return;
    _mainCamera = player->MainCamera->Object();
    Listen(MessengerName::MSG_StartAerobatic, &TrailRender::OnStartAerobatic);
    Listen(MessengerName::MSG_EndingAeroHorizRoll, &TrailRender::OnEndingAeroHorizRoll);
    Listen(MessengerName::MSG_EndAero, &TrailRender::OnEndAero);
    Listen(MessengerName::MSG_ShowAutopilot, &TrailRender::OnShowAutopilot);
}

void TrailRender::OnEnabled() {
    _isAutoPilot = _isAerobatic = false;
    _swing = 0;
    _alphaScale = _alphaScaleVelocity = 0;
    _startTime = Time::Now();
    // Without this, the line would reach back to places from before the trail was enabled.
    BeginAnew();
}

void TrailRender::OnDisabled() { LineRenderer->SetEnabled(false); }

// ---- manoeuvres

void TrailRender::OnStartAerobatic(AerobaticType type, bool isHorizontalLeft) {
    _isAerobatic = true;
    if (type != AerobaticType::RollLeft && type != AerobaticType::RollRight) return;
    _swing = 1;
    _swingFading = 0;
}

void TrailRender::OnEndingAeroHorizRoll(AerobaticType type, float endingTime) {
    // An ending of 0.5 seconds makes _swing lose 2 a second, so it is gone just in time. Without a
    // positive time it stops at once.
    if (endingTime > 0)
        _swingFading = 1 / endingTime;
    else
        _swing = 0;
}

// ---- each frame

void TrailRender::LateUpdate() {
    if (!_motion) return;
    // Recorded even while the line is hidden, so that it shows the true course when it returns.
    Record();
    LineRenderer->SetEnabled(!IsHidden());
    if (IsHidden()) {
        _alphaScale = _alphaScaleVelocity = 0;  // a trail that begins anew appears gently
        return;
    }
    MeasureLength();
    Paint();
    Draw();
}

bool TrailRender::IsHidden() const { return _isMyself && (_isAutoPilot || EnterAnimMgr::IsPlayingNow()); }

void TrailRender::BeginAnew() { _framePositions.fill(Object()->Position()); }

void TrailRender::Record() {
    constexpr float ShortestStep = 1;
    const Vector3 position = Object()->Position();
    const float step = Vector3::Distance(position, _framePositions[_nowFramesIndex]);
    if (step > TrailLen) return BeginAnew();  // the plane was put somewhere else
    // Short moves add up against the same newest place, so a slow plane doesn't fill the buffer
    // with nearly equal points.
    if (step < ShortestStep) return;
    _nowFramesIndex = (_nowFramesIndex + 1) % FramesCount;
    _framePositions[_nowFramesIndex] = position;
}

const Vector3& TrailRender::Passed(int steps) const {
    return _framePositions[(_nowFramesIndex - steps + FramesCount) % FramesCount];
}

void TrailRender::MeasureLength() {
    float length = 0;
    for (int step = 0; step < static_cast<int>(HistoryLength); ++step)
        length += Vector3::Distance(Passed(step), Passed(step + 1));
    // The cap is 30 / 10 - 0.1 = 2.9, so the farthest point, at 10 steps, reaches 29 back, the
    // oldest place. With steps of 10 units the length is 100 and the scale 0.67: the line ends
    // about 67 units back.
    constexpr float Longest = FramesCount / HistoryLength - 0.1f;
    _speedPro = length > 0 ? std::min(TrailLen / length, Longest) : Longest;
}

Vector3 TrailRender::HistoryPoint(size_t place) const {
    const float back = std::min(_freshPoints[place] * _speedPro, FramesCount - 1.0f);
    const int newer = static_cast<int>(back);
    // The oldest place has no older neighbour: 30 steps back would wrap round to the newest.
    return Vector3::Lerp(Passed(newer), Passed(std::min(newer + 1, FramesCount - 1)), back - newer);
}

// ---- the light

void TrailRender::Paint() {
    const float brightness = Brightness();
    LineRenderer->headColor = Faded(HeadColor, brightness);
    LineRenderer->tailColor = Faded(TailColor, brightness);
}

float TrailRender::Brightness() {
    const float flicker = 0.9f + 0.1f * static_cast<float>(std::sin(1000 * (Time::Now() - _startTime)));
    return _isMyself ? flicker * Effort() : flicker;
}

// Call it once a frame, since it moves _alphaScale on. At speed 1 without push or manoeuvre the
// target is 0; speeding up makes it (1 * 2 - 1) * 1.5 = 1.5. Brightness rises faster than it
// fades.
float TrailRender::Effort() {
    constexpr float TurnWeight = 0.83f, SpeedUpMul = 2, Brightest = 1.5f;
    constexpr float ToMinSmoothTime = 0.75f, ToMaxSmoothTime = 0.1f;
    const float speed = _motion->speed * (_motion->speedStatus == SpeedStatus::SpeedUp ? SpeedUpMul : 1) +
                        (_motion->push + (_isAerobatic ? 1 : 0)) * TurnWeight;
    const float target = Clamp((speed - 1) * Brightest, 0.0f, Brightest);
    const float time = target < _alphaScale ? ToMinSmoothTime : _isAerobatic ? 0 : ToMaxSmoothTime;
    return _alphaScale = SmoothDamp(_alphaScale, target, _alphaScaleVelocity, time, Time::Delta());
}

// ---- the line

void TrailRender::Draw() {
    auto& points = LineRenderer->points;
    for (size_t i = 0; i < points.size(); ++i) points[i] = HistoryPoint(i);
    if (_isMyself) Shape(points);
}

void TrailRender::Shape(std::vector<Vector3>& points) {
    if (!_partner) FindPartner();
    if (!_partner) return;
    constexpr float CurvePro = 0.35f, ToCenterPro = 0.25f;
    const Vector3 swing = Swing();
    for (size_t i = 0; i < points.size(); ++i) {
        // Zero at the tip, so the line stays attached there, and a quarter from about 7.1 steps
        // on. As both trails move a quarter, the gap between them halves.
        const float share = std::min(_freshPoints[i] / HistoryLength * CurvePro, ToCenterPro);
        // Takes the partner's recorded course, not its drawn points, which may be bent already.
        points[i] += share * (_partner->HistoryPoint(i) - points[i] + swing);
    }
}

void TrailRender::FindPartner() {
    const SceneObject* mount = Object()->Parent();
    const SceneObject* other = mount->Parent()->Find(mount->Name() == "TL" ? "TR" : "TL");
    if (other) _partner = other->GetInChildren<TrailRender>();
}

Vector3 TrailRender::Swing() {
    constexpr float Strength = 3;
    _swing = std::max(_swing - _swingFading * Time::Delta(), 0.0f);
    const Vector3 right = _mainCamera->Right();
    const Vector3 tail = HistoryPoint(_freshPoints.size() - 1) - Passed(0);
    // Only the tail's sideways part, as the camera sees it, counts. Squaring eases the end: when
    // _swing is 0.5, a quarter of the strength is left.
    return right * Vector3::Dot(right, tail.Normalized()) * Strength * _swing * _swing * TrailLen;
}
