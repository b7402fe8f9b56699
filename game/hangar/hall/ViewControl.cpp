#include "game/hangar/hall/ViewControl.h"

#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/Time.h"
#include "engine/ui/HitTester.h"
#include "game/common/LayerMgr.h"
#include "game/common/MathUtil.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/hall/Han.h"
#include "game/ui/gestures/ExtGestures.h"
#include "game/ui/pages/PageMgr.h"

using namespace engine;

namespace {

constexpr float FieldOfView = 35;
constexpr float WideAspect = 16.0f / 9;
/// Who looks down more steeply, in degrees, is above the roof, which isn't drawn then.
constexpr float RoofAngle = 23;
/// The finger's speed is that of its last moments.
constexpr float MeasuredSeconds = 1.0f / 6;
/// The camera glides as far as the finger would have moved in this time.
constexpr float GlideSeconds = 0.16f;

}  // namespace

void ViewControl::OnEnabled() { Listen(*ExtGestures::OnDragEvt, &ViewControl::OnFingerDrag); }

/// Narrow screens show as much on both sides as wide ones: the whole plane, beside the page's panels.
void ViewControl::SetCameraFOV() {
    auto* camera = Object()->Need<Camera>();
    const float higher = std::max(WideAspect / camera->Aspect(), 1.0f);
    camera->fieldOfView = 2 * std::atan(std::tan(FieldOfView / 2 * ToRadians) * higher) * ToDegrees;
}

void ViewControl::LateUpdate() {
    SetCameraFOV();  // the player may have resized the window
    if (!cameraOribitParams.target) return FindTarget();
    switch (vStatus) {
        case ViewStatus::Normal:
            return;
        case ViewStatus::Focusing:
            if (TweenToDest(enterFocusTweenSustain) >= 1) SetViewStatus(ViewStatus::Focused);
            return;
        case ViewStatus::Focused:
            return Orbit();
        case ViewStatus::Backing:
            if (TweenToDest(exitFocusTweenSustain) >= 1) SetViewStatus(ViewStatus::Normal);
    }
}

void ViewControl::FindTarget() {
    if (!CameraCloseUp::Exist() || !CameraCloseUp::Inst()->focusPlane) return;
    cameraOribitParams.target = Han::Inst()->stand;
    Place(initEuler, initDistance);
}

void ViewControl::SetViewStatus(ViewStatus status) {
    vStatus = status;
    enterStateTime = Time::Now();
    eulerBebeforeEnterState = Object()->Angles();
    disBeforeEnterState = distance;
    if (status == ViewStatus::Focused) {
        x = eulerBebeforeEnterState.y;
        y = eulerBebeforeEnterState.x;
        return;
    }
    const bool isNear = status == ViewStatus::Focusing;
    targetDistance = isNear ? focusDistance : initDistance;
    targetEuler = isNear ? focusEuler : initEuler;
}

/// Moves the camera on. Returns how far it has come, from 0 to 1.
float ViewControl::TweenToDest(float seconds) {
    const float done = Clamp01(static_cast<float>(Time::Now() - enterStateTime) / seconds);
    const float way = std::min(tweenToDestCurve.Evaluate(done), 1.0f);
    const Vector3& from = eulerBebeforeEnterState;
    const Vector3 angles(LerpAngle(from.x, targetEuler.x, way), LerpAngle(from.y, targetEuler.y, way), 0);
    // The camera moves away later than to the side, since there is room for it only in front of the stand.
    const float away = targetDistance > disBeforeEnterState ? way * way * way : way;
    Place(angles, Lerp(disBeforeEnterState, targetDistance, away));
    return way;
}

void ViewControl::Orbit() {
    isDraging || dragged != Vector2::Zero ? MeasureDrag() : Glide();
    y = MathUtil::ClampAngle(y, cameraOribitParams.yMinLimit, cameraOribitParams.yMaxLimit);
    Place({y, x, 0}, targetDistance);
}

void ViewControl::Place(const Vector3& angles, float away) {
    distance = away;
    Object()->SetAngles(angles);
    const float side = initSide * Clamp01((away - focusDistance) / (initDistance - focusDistance));
    const Vector3 way = Object()->Forward() * away + Object()->Right() * side;
    Object()->SetPosition(cameraOribitParams.target->Position() - way);
    Object()->Need<Camera>()->layerMask = angles.x > RoofAngle ? ~LayerMgr::LayerMask_Roof() : -1;
}

void ViewControl::OnFingerDrag(DragGesture* gesture) {
    if (Han::AutoRotate() || vStatus != ViewStatus::Focused || PageMgr::IsPageActice("SharePage")) return;
    if (HitTester::Find(gesture->startPosition)) return;  // the finger moves something on the page
    if (gesture->phase == GesturePhase::Updated) {
        const Vector2 screen(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
        const Vector2 scale(cameraOribitParams.xSpeedScale, cameraOribitParams.ySpeedScale);
        dragged += gesture->step / screen * scale * 360;
    }
    if (gesture->phase == GesturePhase::Started) speedSeconds = 0;
    isDraging = gesture->phase != GesturePhase::Ended;
    finishDragingTime = isDraging ? -1 : Time::Now();
}

void ViewControl::Turn(const Vector2& angles) {
    x += angles.x;
    y -= angles.y;
}

void ViewControl::MeasureDrag() {
    if (speedSeconds == 0 && dragged == Vector2::Zero) return;  // it is about to begin
    Turn(dragged);
    const float seconds = speedSeconds + Time::UnscaledDelta();
    speed = (speed * speedSeconds + std::exchange(dragged, {})) / seconds;
    speedSeconds = std::min(seconds, MeasuredSeconds);
}

/// Comes equally far at any frame rate.
void ViewControl::Glide() {
    const Vector2 slower = speed * std::exp(-Time::Delta() / GlideSeconds);
    Turn((speed - slower) * GlideSeconds);
    speed = slower;
    if (TurnsByItself()) x = Repeat(x + autoRotateSpeed * Time::Delta(), 360);
}

bool ViewControl::TurnsByItself() const { return Time::Now() - finishDragingTime > AutoRotateAfterDrag; }
