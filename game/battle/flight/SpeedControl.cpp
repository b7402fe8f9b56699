/*
 * Changes the speed of the plane over time and moves camera distance, turning rate and engine
 * sound along with it. A button sets a target and a duration through Adjust, and
 * UpdateOfSpeedControl then brings playerSpeed there frame by frame. _speedControlType keeps the
 * last button even after its release, and so selects the way back to normal speed. What gravity
 * adds is kept apart in _currentGravitySpeed and joins in GetSpeed. StartOfSpeedControl must run
 * before buttons and frames, as it fetches _executeOrder.
 */
#include "game/battle/flight/SpeedControl.h"

#include <cmath>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/flight/effects/SpeedLineManager.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/UtilArgs.h"

using namespace engine;

void SpeedControl::OnFilled() {
    if (!FlyAudioSource) FlyAudioSource = Object()->Get<AudioSource>();
}

// Needs the source that OnFilled has found. StartOfSpeedControl goes back to this volume, as a
// life can end while the engine is louder.
void SpeedControl::OnCreated() { _orgPlaneVolome = FlyAudioSource->volume; }

void SpeedControl::StartOfSpeedControl() {
    _executeOrder = Object()->Need<ExecuteOrder>();
    isSpeedUp = false;
    _isUpReleased = _isDownReleased = true;
    _speedControlType = SpeedControlType::none;
    _speedVelocity = _zoomForwardVelocity = _rotateSpeedVelocity = _gravitySpeedVelocity = 0;
    _volumeVelocity = _pitchVelocity = 0;
    FlyAudioSource->volume = _orgPlaneVolome;
    FlyAudioSource->pitch = 1;
    InitAgilityData();
}

void SpeedControl::InitAgilityData() {
    const PlaneProperty& plane = *_executeOrder->playerPlaneAction->PlaneProperty;
    _maxSpeed = plane.MaxSpeed;
    _minSpeed = plane.MinSpeed;
    _originSpeed = playerSpeed = plane.NormalSpeed;
    _originRotateSpeed = plane.RotateSpeed;
    _adjustSpeedAcc = 0.5f * plane.NormalSpeed * plane.Acceleration;
    rotateSpeed = {plane.RotateSpeed, plane.RotateSpeed, 0};
}

// ---- buttons: who lets go of one goes on with the other, if he still holds it

void SpeedControl::SpeedUpAction(bool isPress) {
    // ReduceEnergy may have released the button already; when the player then lets go, there is
    // nothing left to end.
    if (!isPress && _isUpReleased) return;
    _isUpReleased = !isPress;
    if (!isPress) return _isDownReleased ? ReturnToNormal() : SpeedDownAction(true);
    _speedControlType = SpeedControlType::speedUp;
    isSpeedUp = true;
    StartRoutine(SpeedUpCameraMove());
    Adjust(_maxSpeed, _executeOrder->zoomCameraCombine->ZoomForwardMin,
           playerSpeed < _originSpeed ? TimeThroughNormalTo(_maxSpeed) : TimeTo(_maxSpeed));
}

void SpeedControl::SpeedDownAction(bool isPress) {
    if (!isPress && _isDownReleased) return;
    _isDownReleased = !isPress;
    if (!isPress) return _isUpReleased ? ReturnToNormal() : SpeedUpAction(true);
    _speedControlType = SpeedControlType::speedDown;
    isSpeedUp = false;
    Adjust(_minSpeed, _executeOrder->zoomCameraCombine->ZoomForwardMax,
           playerSpeed > _originSpeed ? TimeThroughNormalTo(_minSpeed) : TimeTo(_minSpeed));
}

void SpeedControl::ReturnToNormal() {
    _executeOrder->zoomCameraCombine->CameraZoomVelocity.z = 0;
    isSpeedUp = false;
    Adjust(_originSpeed, 0, TimeTo(_originSpeed));
}

float SpeedControl::TimeTo(float speed) const { return std::abs(speed - playerSpeed) / _adjustSpeedAcc; }

// Weights the time back to normal by a share, but counts the way beyond it in full. From 100 over
// 180 to 300, at 90 a second and a share of 0.5, that is 0.44 + 1.33 = 1.78 seconds instead of
// 2.22.
float SpeedControl::TimeThroughNormalTo(float speed) const {
    const float share = _executeOrder->playerControl->GetFlyCtrParams()->speedControlExceedTimePro;
    return share * TimeTo(_originSpeed) + std::abs(speed - _originSpeed) / _adjustSpeedAcc;
}

void SpeedControl::Adjust(float speed, float zoomForward, float needTime) {
    _adjustSpeed = speed;
    _adjustEndZoomForward = zoomForward;
    BeginAdjustment(needTime);
}

void SpeedControl::BeginAdjustment(float needTime) {
    // At least one frame, because RetrieveFirstStep divides by this time and a plane already at
    // its target needs 0.
    _adjustSpeedNeedTime = std::max(needTime, Time::SmoothDelta());
    _adjustSpeedStartTime = Time::Now();
    _adjustSpeedStartSpeed = playerSpeed;
    _adjustStartZoomForward = _executeOrder->zoomCameraCombine->CurrentZoomForward;
    _retrieveLastNeedTime = _speedVelocity = 0;
}

// ---- frames

void SpeedControl::UpdateOfSpeedControl() {
    // RetrieveFirstStep divides by the frame time, so a frame of length 0 must not reach it.
    if (Time::Delta() <= 0) return;  // the debug console has stopped the clock
    // The climb holds the speed. Restarting the adjustment in each of its frames moves the start
    // time along, so that the change begins only when the climb has given the plane back, instead
    // of jumping to where the clock would put it.
    if (IsClimbingOut()) {
        ShowSpeedLines(false);
        return BeginAdjustment(std::abs(_adjustSpeed - _originSpeed) / _adjustSpeedAcc);
    }
    FeelGravity();
    const bool isPushed = !_isUpReleased || !_isDownReleased;
    switch (_speedControlType) {
        case SpeedControlType::speedUp:
            isPushed ? SpeedUp() : RetrieveFromUpSpeed();
            break;
        case SpeedControlType::speedDown:
            isPushed ? SpeedDown() : RetrieveFromDownSpeed();
            break;
        case SpeedControlType::none:
            break;
    }
    ShowSpeedLines(isSpeedUp && !_executeOrder->playerControl->IsAerobatic);
}

bool SpeedControl::IsClimbingOut() const {
    const PlayerControl5* control = _executeOrder->playerControl;
    return control->IsAerobatic && control->AerobaticType() == AerobaticType::Climbout &&
           !control->AerobaticLastStep;
}

float SpeedControl::SpeedTowards(const Vector3& way) const {
    // Level flight, at 90 degrees, gives 0 and a vertical dive 1. With a GravityArg of 0.2, a
    // speed of 180 tends to 144 straight up and 216 straight down.
    const float dive = Vector3::Angle(way, Vector3::Up) / 90 - 1;  // -1 when it flies straight up
    return playerSpeed * (1 + dive * UtilArgs::Inst()->GravityArg);
}

void SpeedControl::FeelGravity() {
    _currentGravitySpeed = SmoothDamp(_currentGravitySpeed, SpeedTowards(Object()->Forward()) - playerSpeed,
                                      _gravitySpeedVelocity, 0.5f, Time::Delta());
}

void SpeedControl::SpeedUp() {
    RetrieveFirstStep(_executeOrder->playerControl->GetFlyCtrParams()->speedControlUpEaseType);
    Messenger::Broadcast(MessengerName::MSG_InUpSpeed);
    SoundLike(0.6f, 2.5f);
    // Comes last, since it may release the button and start a new adjustment, which the next frame
    // then takes up.
    ReduceEnergy();
}

void SpeedControl::SpeedDown() {
    RetrieveFirstStep(_executeOrder->playerControl->GetFlyCtrParams()->speedControlDownEaseType);
    TurnFasterBy(10);
    Messenger::Broadcast(MessengerName::MSG_InDownSpeed);
    SoundLike(-0.1f, 0.8f);
}

void SpeedControl::RetrieveFromUpSpeed() {
    constexpr float Near = 20;
    // The easing runs until the speed is within 20 of its target, then the damping carries on from
    // the pace it had. From 300 to 180, it takes over below 200.
    if (std::abs(playerSpeed - _adjustSpeed) < Near)
        RetrieveLastStep();
    else
        RetrieveFirstStep(_executeOrder->playerControl->GetFlyCtrParams()->speedControlUpRetEaseType);
    Retrieve();
}

void SpeedControl::RetrieveFromDownSpeed() {
    RetrieveFirstStep(_executeOrder->playerControl->GetFlyCtrParams()->speedControlDownEaseType);
    Retrieve();
}

void SpeedControl::Retrieve() {
    TurnFasterBy(0);
    RetrieveFieldOfView();
    Messenger::Broadcast(MessengerName::MSG_InAdjustSpeed);
    SoundLike(0, 1);
}

void SpeedControl::ReduceEnergy() {
    float& energy = _executeOrder->playerPlaneAction->NowEnergy;
    energy -= UtilArgs::Inst()->SpeedUpConsumption * Time::Delta();
    if (energy <= 0) SpeedUpAction(false);
}

void SpeedControl::RetrieveFirstStep(EaseType easeType) {
    float& zoom = _executeOrder->zoomCameraCombine->CurrentZoomForward;
    const auto passed = static_cast<float>(Time::Now() - _adjustSpeedStartTime);
    // Stays at 1 once the time is over, which keeps the speed at its target for as long as the
    // button is held.
    const float progress = Clamp01(passed / _adjustSpeedNeedTime);
    const float lastSpeed = playerSpeed, lastZoom = zoom;
    playerSpeed = EasingCurvesUtil::Easing(_adjustSpeedStartSpeed, _adjustSpeed, progress, easeType);
    zoom = EasingCurvesUtil::Easing(_adjustStartZoomForward, _adjustEndZoomForward, progress, easeType);
    // RetrieveLastStep starts from these velocities, so that speed and zoom pass from easing to
    // damping without a jerk.
    _speedVelocity = (playerSpeed - lastSpeed) / Time::Delta();
    _zoomForwardVelocity = (zoom - lastZoom) / Time::Delta();
    _retrieveLastNeedTime = _adjustSpeedNeedTime - passed;
}

void SpeedControl::RetrieveLastStep() {
    // The time left falls to zero or below when the easing has used it up, and is zero when the
    // speed was near its target from the start.
    if (_retrieveLastNeedTime <= 0) _retrieveLastNeedTime = TimeTo(_adjustSpeed);
    float& zoom = _executeOrder->zoomCameraCombine->CurrentZoomForward;
    zoom =
        SmoothDamp(zoom, _adjustEndZoomForward, _zoomForwardVelocity, _retrieveLastNeedTime, Time::Delta());
    playerSpeed = SmoothDamp(playerSpeed, _adjustSpeed, _speedVelocity, _retrieveLastNeedTime, Time::Delta());
}

void SpeedControl::TurnFasterBy(float degrees) {
    rotateSpeed.x =
        SmoothDamp(rotateSpeed.x, _originRotateSpeed + degrees, _rotateSpeedVelocity, 0.6f, Time::Delta());
    rotateSpeed.y = rotateSpeed.x;
}

void SpeedControl::RetrieveFieldOfView() {
    if (!CameraManager::Exist()) return;
    // Grows with the cube of the turning rate: 40 gives about 2.47, 80 eight times as much, so
    // nimble planes get their normal view back sooner.
    const float agility = _originRotateSpeed * _originRotateSpeed * _originRotateSpeed * 5 / 129600;
    float& field = CameraManager::Inst()->CurrentCamera()->fieldOfView;
    field = Lerp(field, CameraManager::NormalFieldView, 0.5f * agility * Time::Delta());
}

void SpeedControl::SoundLike(float louder, float pitch) {
    // louder is added to the plane's own volume, while pitch is absolute. Both are damped over the
    // time planned for the change of speed.
    FlyAudioSource->volume = SmoothDamp(FlyAudioSource->volume, _orgPlaneVolome + louder, _volumeVelocity,
                                        _adjustSpeedNeedTime, Time::Delta());
    FlyAudioSource->pitch =
        SmoothDamp(FlyAudioSource->pitch, pitch, _pitchVelocity, _adjustSpeedNeedTime, Time::Delta());
}

void SpeedControl::ShowSpeedLines(bool isShown) {
    SpeedLineManager* lines = _executeOrder->speedLineManager;
    if (!lines || lines->isActive == isShown) return;
    isShown ? lines->BeginSpeedLine() : lines->StopSpeedLine();
}

Routine SpeedControl::SpeedUpCameraMove() {
    SceneObject* camera = _executeOrder->zoomCameraCombine->Object();
    for (float time = 0; time < cameraMoveTime; time += Time::Delta()) {
        if (_executeOrder->playerControl->IsAerobatic) break;
        // The trembling fades evenly. With the default values, halfway at 0.375 seconds, the
        // strength is 0.5 and x is 0.5 * sin(5.625), about -0.31.
        const float strength = 1 - time / cameraMoveTime;
        camera->SetLocalAngles(strength * Vector3(std::sin(time * cameraMove.x),
                                                  std::sin(time * cameraMove.y),
                                                  std::sin(time * cameraMove.z)));
        co_await NextFrame();
    }
    camera->SetLocalRotation({});
}
