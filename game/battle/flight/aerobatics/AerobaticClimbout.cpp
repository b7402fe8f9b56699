/*
 * Pulls the plane up to 70 degrees while the camera keeps its view and falls behind, then lets the
 * player steer while the camera swings back. Update picks the phase by _pitch. ReturnCamera calls
 * GiveBack once the camera is nearly straight, and ends the manoeuvre when it is home.
 */
#include "game/battle/flight/aerobatics/AerobaticClimbout.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/flight/aerobatics/PlayerAerobaticControl.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

namespace {

constexpr float Steepest = 70;

}  // namespace

void AerobaticClimbout::Prepare(bool) {
    _isGivenBack = false;
    _pitch = _pitchVelocity = 0;
    _cameraVelocity = {};
    SendMsgEndingForTrail(0);
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraAero, 0.6f,
                         EasingCurvesUtil::EaseType::easeOutQuad);
    Messenger::Broadcast(MessengerName::MSG_AeroResetAeroRotate, 0.6f);
}

void AerobaticClimbout::Update() {
    if (_pitch < Steepest) return PullUp();
    // PlayerControl5 flies the plane by the stick once it is given back; moving it here too would
    // count twice.
    if (!_isGivenBack) {
        SteerByStick();
        FlyForward();
    }
    ReturnCamera();
}

void AerobaticClimbout::PullUp() {
    constexpr float FallsBehind = 10;  // how fast the camera falls behind, in units a second
    // Saved before the plane turns and moves, and put back afterwards, so that the camera does not
    // turn with it.
    const Quaternion view = _cameraOffset->Rotation();
    const Vector3 place = _cameraOffset->Position() - _plane->Position();

    // The nose points higher than the plane climbs, so that it doesn't slow down.
    const float lastPitch = _pitch;
    // SmoothDamp slows down near its target, so it aims at 90 and is cut off at 70; aimed at 70,
    // it would creep up and hold the phase open. Landing on exactly 70 ends the phase.
    _pitch = std::min(SmoothDamp(_pitch, 90, _pitchVelocity, 0.5f, Time::SmoothDelta()), Steepest);
    _plane->Rotate({lastPitch - _pitch, 0, 0});
    FlyForward();

    _cameraOffset->SetRotation(view);
    _cameraOffset->SetPosition(_plane->Position() + place -
                               FallsBehind * Time::SmoothDelta() * _plane->Forward());
    _executeOrder->zoomCameraCombine->SetZoomCameraForward(-30, 1);
    _playerControl->flyControl->setCameraOffset();
}

void AerobaticClimbout::ReturnCamera() {
    ZoomCameraCombine* zoom = _executeOrder->zoomCameraCombine;
    zoom->SetZoomCameraForward(zoom->ZoomForward, 0.2f);
    RetrieveCameraOffsetPosition();
    const float tilt = RetrieveCameraRotation();
    if (!_isGivenBack) {
        if (tilt < 2) GiveBack();
    } else if (tilt < 0.02f && _cameraOffset->LocalPosition().Length() < 0.02f) {
        ResetEnd(true);
        SendMsgEndForTrail();
    }
}

void AerobaticClimbout::RetrieveCameraOffsetPosition() {
    const Vector3 place = _cameraOffset->LocalPosition();
    const bool isNear = std::abs(place.x) < 1 && std::abs(place.z) < 1;
    _cameraOffset->SetLocalPosition(
        Vector3::SmoothDamp(place, {}, _cameraVelocity, isNear ? 0.1f : 0.2f, Time::SmoothDelta()));
}

float AerobaticClimbout::RetrieveCameraRotation() {
    const PlayerAerobaticControl* control = _executeOrder->specialMove;
    const Quaternion& turn = _cameraOffset->LocalRotation();
    const float tilt = Quaternion::Angle(turn, Quaternion::Identity);
    // The curve is read at 0 when the tilt is 70, at 0.5 when it is 35, and at 1 when the camera
    // is straight.
    const float speed = control->climbCameraRetrieveRotateSpeedCurve.Evaluate(1 - tilt / Steepest) *
                        control->climbCameraRetrieveMaxRotateSpeed;
    // No more than the tilt left, so the returned rest cannot fall below zero.
    const float step = std::min(speed * Time::SmoothDelta(), tilt);
    _cameraOffset->SetLocalRotation(Quaternion::RotateTowards(turn, Quaternion::Identity, step));
    return tilt - step;
}

void AerobaticClimbout::ResetEnd(bool normalEnd) {
    BaseAerobatics::ResetEnd(normalEnd);
    _cameraOffset->SetLocalPosition({});  // the rest is too little to be seen
}
