/*
 * Starts manoeuvres on request and runs four timed returns that they order by message: the camera
 * offset, the model, the fighter's rotation together with the camera's sideways zoom, and the
 * camera's place. Each handler records a duration and the present state, and Update carries the
 * running returns on by a frame. StartOfSpecialMoveGUI has to run before such an order, since it
 * sets the _executeOrder that the handlers read.
 */
#include "game/battle/flight/aerobatics/PlayerAerobaticControl.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void PlayerAerobaticControl::OnCreated() {
    using namespace MessengerName;
    Listen(MSG_StartAerobatic, &PlayerAerobaticControl::OnStartAerobatic);
    Listen(MSG_AeroResetCameraoffsetTFRot, &PlayerAerobaticControl::OnResetCameraoffsetTFRot);
    Listen(MSG_AeroResetCameraAero, &PlayerAerobaticControl::OnResetCameraAero);
    Listen(MSG_AeroStopResetCameraAero, &PlayerAerobaticControl::OnStopResetCameraAero);
    Listen(MSG_AeroResetAeroRotate, &PlayerAerobaticControl::OnResetAeroRotate);
    Listen(MSG_AeroResetFlyContorl, &PlayerAerobaticControl::OnResetFlyControl);
}

void PlayerAerobaticControl::StartOfSpecialMoveGUI() {
    _executeOrder = Object()->Need<ExecuteOrder>();
    // A process with needTime 0 is not running, so nothing goes on from the last life.
    _cameraOffset = _aeroRotate = _fightRotate = {};
    _cameraAero = {};
}

void PlayerAerobaticControl::OnStartAerobatic(AerobaticType type, bool isHorizontalLeft) {
    if (type != AerobaticType::None && canSpecialMove())
        _executeOrder->playerControl->StartAerobatic(type, isHorizontalLeft);
}

bool PlayerAerobaticControl::canSpecialMove() const {
    return _executeOrder && !_executeOrder->playerAutoPilot->IsAutoPiloting &&
           !_executeOrder->playerControl->IsAerobatic;
}

void PlayerAerobaticControl::OnResetCameraoffsetTFRot(const Vector3& angles, float time, bool isOnlyX) {
    // The way is the rotation that undoes the given angles; with isOnlyX just the pitch is undone.
    _cameraOffset = {{time}, Quaternion::Euler(isOnlyX ? Vector3(angles.x, 0, 0) : angles).Inverse()};
}

void PlayerAerobaticControl::OnResetAeroRotate(float time) {
    _aeroRotate = {{time}, _executeOrder->AeroRotate()->LocalRotation().Inverse()};
}

void PlayerAerobaticControl::OnResetFlyControl(float time) {
    _fightRotate = {{time}, _executeOrder->FightRotate()->LocalRotation().Inverse()};
    _firstZoomRight = _executeOrder->zoomCameraCombine->CurrentZoomRight;
}

void PlayerAerobaticControl::OnResetCameraAero(float time, EaseType easeType) {
    _cameraAero = {time};
    _cameraAeroEaseType = easeType;
    _firstCameraPlace = _executeOrder->cameraAero->LocalPosition();
    // Taken as the shorter turn, so that a yaw of 350 goes home by 10 degrees.
    _firstCameraYaw = DeltaAngle(0, _executeOrder->cameraAero->LocalAngles().y);
}

void PlayerAerobaticControl::Update() {
    if (_cameraOffset.IsRunning()) _cameraOffset.Step(_executeOrder->cameraOffsetTF);
    if (_aeroRotate.IsRunning()) _aeroRotate.Step(_executeOrder->AeroRotate());
    if (_fightRotate.IsRunning()) ResetFlyControl();
    if (_cameraAero.IsRunning()) ResetCameraAero();
}

void PlayerAerobaticControl::ResetFlyControl() {
    _fightRotate.Step(_executeOrder->FightRotate());
    // Step has already moved usedTime on, so the zoom reaches 0 in the frame that ends the turn.
    const float progress = _fightRotate.usedTime / _fightRotate.needTime;
    _executeOrder->zoomCameraCombine->CurrentZoomRight =
        EasingUtils::easeOutQuad(_firstZoomRight, 0, progress);
}

void PlayerAerobaticControl::ResetCameraAero() {
    SceneObject* node = _executeOrder->cameraAero;
    const float left = EasingUtils::Easing(1, 0, _cameraAero.Advance(), _cameraAeroEaseType);
    // Computed from the remembered start, so it overrides whatever else moved the camera; others
    // have to stop this return first. The height goes to 0 at once.
    node->SetLocalPosition({_firstCameraPlace.x * left, 0, _firstCameraPlace.z * left});
    const Vector3 angles = node->LocalAngles();
    node->SetLocalAngles({angles.x, _firstCameraYaw * left, angles.z});
}

float PlayerAerobaticControl::Process::Advance() {
    // Capped, so that the last step ends at exactly 1 and IsRunning turns false. The manoeuvres
    // count Time::SmoothDelta instead, so the two may end in different frames.
    usedTime = std::min(usedTime + Time::Delta(), needTime);
    return usedTime / needTime;
}

void PlayerAerobaticControl::TurnBack::Step(SceneObject* node) {
    // Read before Advance changes usedTime. The shares add up to 1: of 90 degrees, the first half
    // of the time takes back 67.5 and the second 22.5.
    const float before = EasingUtils::easeOutQuad(0, 1, usedTime / needTime);
    const float now = EasingUtils::easeOutQuad(0, 1, Advance());
    node->SetLocalRotation(node->LocalRotation() *
                           Quaternion::Slerp(Quaternion::Identity, way, now - before));
}
