/*
 * Takes over from the player beyond the limits of the battlefield and glides the plane towards
 * CenterPoint. A frame runs FlyBack while IsAutoPiloting, StartAutoPiloting when a limit is
 * crossed outside aerobatics, and Drift otherwise. _planeVelocity links them: it starts as the
 * flight's velocity, SmoothDamp changes it on the way, and what exceeds normal flight fades in
 * Drift.
 */
#include "game/battle/flight/PlayerAutoPilot.h"

#include <cmath>

#include "engine/maths/Maths.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/hud/TextManager.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void PlayerAutoPilot::StartOfPlayerAutoPilot() {
    // Has to come before the reset of _planeVelocity, because ending writes a leftover velocity
    // that would make the new life drift.
    if (IsAutoPiloting) EndAutoPiloting();  // the plane was shot down meanwhile
    _executeOrder = Object()->Need<ExecuteOrder>();
    _planeVelocity = {};
}

void PlayerAutoPilot::UpdateOfPlayerAutoPilot() {
    if (IsAutoPiloting)
        FlyBack();
    else if (!_executeOrder->playerControl->IsAerobatic && IsInAutoPolitingCondition())
        StartAutoPiloting();
    else
        Drift();
}

void PlayerAutoPilot::FlyBack() {
    AutoPilotPosition();
    AutoPilotCameraPosition();
    AutoPilotRotation();
    AutoPilotCameraRotation();
    // Both must hold, the 2.5 seconds over and the plane inside again, so control does not flip to
    // and fro at the border.
    if (Time::Now() > _startTime + AutoPilotingPersistTime && !IsInAutoPolitingCondition()) EndAutoPiloting();
}

bool PlayerAutoPilot::IsOutHorizLimit(const Vector3& position) {
    // The limit is a square, not a circle: x and z of 7000 are still inside, though about 9900
    // from the middle.
    return std::abs(position.x) > HorizLimit || std::abs(position.z) > HorizLimit;
}

bool PlayerAutoPilot::IsInAutoPolitingCondition() const {
    const Vector3 position = Object()->Position();
    return IsOutHorizLimit(position) || position.y >= MaxHeigh;
}

void PlayerAutoPilot::StartAutoPiloting() {
    IsAutoPiloting = true;
    _executeOrder->IsPlayerFlying = false;
    _planeVelocity = FlightVelocity();
    _cameraVelocity = {};
    _bankVelocity = 0;
    _startTime = Time::Now();
    const Vector3 way = CenterPoint - Object()->Position();
    // Height is left out, so the plane turns to the middle with a level nose.
    _heading = Quaternion::LookRotation({way.x, 0, way.z});
    if (TextManager::Exist())
        TextManager::Inst()->ShowAutoPilotInfo(
            LanguageManager::GetValue(IsOutHorizLimit(Object()->Position()) ? "Too Far" : "Too High"));
    Messenger::Broadcast(MessengerName::MSG_ShowAutopilot, true);
}

void PlayerAutoPilot::EndAutoPiloting() {
    IsAutoPiloting = false;
    _executeOrder->IsPlayerFlying = true;
    // The player's control moves the plane at its own speed again, so only the surplus is kept:
    // 900 on the way back against 600 in the same direction leaves 300 for Drift.
    _planeVelocity -= FlightVelocity();
    if (TextManager::Exist()) TextManager::Inst()->DismissAutoPilotInfo();
    Messenger::Broadcast(MessengerName::MSG_ShowAutopilot, false);
}

Vector3 PlayerAutoPilot::FlightVelocity() const {
    return _executeOrder->speedControl->GetSpeed() * Object()->Forward();
}

void PlayerAutoPilot::Drift() {
    constexpr float Calm = 1;
    if (_planeVelocity.SquaredLength() < Calm) return;
    Object()->Move(Time::Delta() * _planeVelocity, Space::World);
    // At 60 frames a second this takes off a thirtieth each frame. It only approaches 0, hence the
    // threshold above.
    _planeVelocity = Vector3::Lerp(_planeVelocity, {}, 2 * Time::Delta());
}

void PlayerAutoPilot::AutoPilotPosition() {
    constexpr float NeedTime = 10;
    const Vector3 now = Object()->Position();
    const auto near = [](float from, float to, float& velocity, float needTime) {
        return SmoothDamp(from, to, velocity, needTime, Time::Delta());
    };
    // _planeVelocity is updated through the references, so it is current whenever EndAutoPiloting
    // needs it. Height gets 2.5 seconds instead of 10.
    Object()->SetPosition({near(now.x, CenterPoint.x, _planeVelocity.x, NeedTime),
                           near(now.y, CenterPoint.y, _planeVelocity.y, NeedTime / 4),
                           near(now.z, CenterPoint.z, _planeVelocity.z, NeedTime)});
}

void PlayerAutoPilot::AutoPilotCameraPosition() {
    constexpr float NeedTime = 1;
    ZoomCameraCombine& camera = *_executeOrder->zoomCameraCombine;
    camera.CurrentZoomRight =
        SmoothDamp(camera.CurrentZoomRight, 0, _cameraVelocity.x, NeedTime, Time::Delta());
    camera.CurrentZoomUp = SmoothDamp(camera.CurrentZoomUp, 0, _cameraVelocity.y, NeedTime, Time::Delta());
}

void PlayerAutoPilot::AutoPilotRotation() {
    constexpr float DegreesPerSecond = 50;
    // At this pace half a turn takes 3.6 seconds.
    Object()->SetRotation(
        Quaternion::RotateTowards(Object()->Rotation(), _heading, DegreesPerSecond * Time::Delta()));
    SceneObject* model = _executeOrder->FightRotate();
    Vector3 tilt = model->LocalAngles();
    tilt.z = SmoothDampAngle(tilt.z, 0, _bankVelocity, 1, Time::Delta());
    model->SetLocalAngles(tilt);
}

void PlayerAutoPilot::AutoPilotCameraRotation() {
    constexpr float Pace = 30;
    SceneObject* camera = _executeOrder->cameraOffsetTF;
    camera->SetLocalRotation(Quaternion::RotateTowards(camera->LocalRotation(), {}, Pace * Time::Delta()));
    // Pace means degrees a second for the rotation, but a rate here: at 60 frames a second half of
    // the rest goes in each frame.
    camera->SetLocalPosition(Vector3::Lerp(camera->LocalPosition(), {}, Pace * Time::Delta()));
}
