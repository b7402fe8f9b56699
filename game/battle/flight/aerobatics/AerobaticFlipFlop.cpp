/*
 * Flies half a loop and half a roll by the clock: Init lays out the phases as times since the
 * start, and Update adds each frame to _time and poses plane and camera from it. One curve, the
 * camera's yaw, also drives most of the roll and the camera's place, so they stay in step. Prepare
 * and BeginReturn send messages on which PlayerAerobaticControl turns the nodes back meanwhile.
 * Init has to run before Prepare, and Prepare before Update.
 */
#include "game/battle/flight/aerobatics/AerobaticFlipFlop.h"

#include <algorithm>

#include "engine/scene/Time.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/flight/aerobatics/AerobaticsUtils.h"
#include "game/battle/flight/aerobatics/FightOperateController.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/EtcParam.h"

using namespace engine;
using EaseType = EasingCurvesUtil::EaseType;

namespace {

constexpr float HighestPitch = 188;     // a little more than on its back; the model alone does the rest
constexpr float YawAfterLoop = 25;      // degrees of the camera
constexpr float YawOfWidestView = 130;  // in degrees; there the camera is farthest aside
constexpr float Aside = 9, Back = 16, FurtherBack = 6;

}  // namespace

void AerobaticFlipFlop::Init(ExecuteOrder* executeOrder) {
    BaseAerobatics::Init(executeOrder);
    const EtcParam* times = EtcParam::Inst();
    const float step3Time = CalTime(times->flipFlopStep3Time);
    _step1Time = CalTime(times->flipFlopStep1Time);
    _loopTime = _step1Time + CalTime(times->flipFlopStep2Time);
    _figureTime = _loopTime + step3Time;
    _wholeTime = _figureTime + CalTime(times->flipFlopStep5Time);

    // The camera turns faster and faster, until two fifths of the roll are flown.
    const float toRoll = 0.4f * step3Time;
    // An even gain from standstill ends at twice its average speed, hence the 2: if the 25 degrees
    // take 1 second, speed is 50.
    const float speed = 2 * YawAfterLoop / (_loopTime - CameraStartTime());
    // The remaining 155 degrees fix topSpeed, as the speed rises to it during toRoll and then
    // falls to 0. With step3Time 1 and speed 50 it is 310 - 20 = 290: the camera reaches 25 + 68 =
    // 93 degrees after 0.4 seconds, and the other 0.6 seconds add 87, which makes 180.
    const float topSpeed = (2 * (180 - YawAfterLoop) - toRoll * speed) / step3Time;
    _cameraYaws.keys = {
        {CameraStartTime(), 0, 0, 0},
        {_loopTime, YawAfterLoop, speed, speed},
        {_loopTime + toRoll, YawAfterLoop + toRoll * (speed + topSpeed) / 2, topSpeed, topSpeed},
        {_figureTime, 180, 0, 0}};
}

void AerobaticFlipFlop::Prepare(bool isLeft) {
    const EtcParam* sides = EtcParam::Inst();
    _side = (sides->disFlipFlopDir ? isLeft : sides->defaultFlipFlopDir) ? 1 : -1;
    _isGivenBack = false;
    _time = _cameraYaw = 0;
    _initPlaneRot = _plane->Rotation();
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraoffsetTFRot, _cameraOffset->LocalAngles(),
                         _step1Time, true);
    Messenger::Broadcast(MessengerName::MSG_AeroResetFlyContorl, CameraStartTime());
    Messenger::Broadcast(MessengerName::MSG_AeroResetAeroRotate, CameraStartTime());
    // Lasts until SlideCamera takes over, since both set the place of _cameraAero.
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraAero, CameraStartTime(), EaseType::easeOutQuad);
}

void AerobaticFlipFlop::Update() {
    // Asked before the time goes on, so that the frame that passes _figureTime still poses the
    // plane, and BeginReturn runs just once.
    const bool wasInFigure = _time < _figureTime;
    _time += Time::SmoothDelta();
    if (!_isGivenBack) FlyForward();
    if (wasInFigure) {
        const float cameraYaw = _cameraYaws.Evaluate(_time);
        TurnPlane(cameraYaw);
        SwingCamera(cameraYaw);
        if (_time > CameraStartTime()) SlideCamera(cameraYaw);
        if (_time >= _figureTime) BeginReturn();
    } else if (_time >= _wholeTime) {
        ResetEnd(true);
        SendMsgEndForTrail();
    } else if (!_isGivenBack && canDoNextAerobatic()) {
        ResetAfterFlipFlop();
    }
}

void AerobaticFlipFlop::TurnPlane(float cameraYaw) {
    const float pitch = HighestPitch * AerobaticsUtils::SmoothDamp(_time / _loopTime, 0.1f, 0.1f);
    // The three shares add up to 180 degrees, the half roll. At a camera yaw of 145 the first two
    // are complete: 11 + 109 = 120.
    const float roll = 11 * InverseLerp(90, HighestPitch, pitch) +
                       109 * InverseLerp(YawAfterLoop, 145, cameraYaw) +
                       60 * InverseLerp(145, 180, cameraYaw);
    // The camera node hangs in the plane, so its rotation is kept and put back; otherwise the loop
    // would carry the view along.
    const Quaternion view = _cameraOffset->Rotation();
    _plane->SetRotation(_initPlaneRot * Quaternion::Euler(-std::min(pitch, 180.0f), 0, _side * roll));
    _cameraOffset->SetRotation(view);
    // The plane itself stops at 180. The model takes the excess, at most 8 degrees, and loses it
    // while the camera swings round.
    if (pitch > 180)
        _aeroRotate->SetLocalAngles(
            {EasingUtils::easeOutQuart(180 - pitch, 0, InverseLerp(YawAfterLoop, 180, cameraYaw)), 0, 0});
}

void AerobaticFlipFlop::SwingCamera(float cameraYaw) {
    // Adds just this frame's change, because PlayerAerobaticControl may still be turning the same
    // node.
    _cameraOffset->Rotate({0, _side * (_cameraYaw - cameraYaw), 0});
    _cameraYaw = cameraYaw;
}

void AerobaticFlipFlop::SlideCamera(float cameraYaw) {
    const float aside = cameraYaw < YawOfWidestView
                            ? EasingUtils::easeOutQuad(0, Aside, cameraYaw / YawOfWidestView)
                            : EasingUtils::easeInQuad(Aside, 0, InverseLerp(YawOfWidestView, 180, cameraYaw));
    const float back =
        Back * AerobaticsUtils::SmoothDamp(InverseLerp(CameraStartTime(), _loopTime, _time), 0.5f, 0.5f) +
        FurtherBack * InverseLerp(YawAfterLoop, YawOfWidestView, cameraYaw);
    _cameraAero->SetLocalPosition({_side * aside, 0, -back});
}

void AerobaticFlipFlop::BeginReturn() {
    const float time = _wholeTime - _figureTime;
    Messenger::Broadcast(MessengerName::MSG_AeroResetAeroRotate, 0.2f * time);
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraoffsetTFRot, _cameraOffset->LocalAngles(),
                         0.2f * time, false);
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraAero, time, EaseType::easeOutQuint);
    if (FightOperateController::Exist())
        FightOperateController::Inst()->PlaySpecialMoveAudioClip("SpecialMove_BackRoll2");
}

bool AerobaticFlipFlop::canDoNextAerobatic() const {
    // The camera is 22 behind when the return begins, so the plane is given back once it is within
    // 9.9.
    return _cameraAero->LocalPosition().z >= -0.45f * (Back + FurtherBack);
}

void AerobaticFlipFlop::ResetAfterFlipFlop() {
    SendMsgEndingForTrail(0);
    _executeOrder->zoomCameraCombine->ResetZoomCameraRight();
    _playerControl->flyControl->ResetGravityParams();
    ControlInputMgr::Inst()->Output = {};
    GiveBack();
}

void AerobaticFlipFlop::ResetEnd(bool normalEnd) {
    BaseAerobatics::ResetEnd(normalEnd);
    // The return has to stop first, or it would overwrite the place set below. After an early end
    // the camera stays where it is, and the next manoeuvre starts from there.
    Messenger::Broadcast(MessengerName::MSG_AeroStopResetCameraAero);
    if (normalEnd) _cameraAero->SetLocalPosition({});
}
