/*
 * Rolls the model twice while the plane flies ahead and slides sideways under the player's
 * steering. Update runs on _time: the camera falls behind and comes back, and its distance decides
 * when the plane is given back and the trails are told. Prepare reads where model and camera are,
 * so a roll can start from the unfinished return of another manoeuvre. Init has to set the times
 * before that.
 */
#include "game/battle/flight/aerobatics/AerobaticHorizRoll.h"

#include <algorithm>

#include "engine/reflect/TextConversion.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/aerobatics/AerobaticsUtils.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/EtcParam.h"

using namespace engine;

namespace {

constexpr float TooFar = 16;  // degrees that the model rolls beyond its two turns, and then takes back

}  // namespace

void AerobaticHorizRoll::Init(ExecuteOrder* executeOrder) {
    BaseAerobatics::Init(executeOrder);
    const EtcParam* params = EtcParam::Inst();
    // A quicker roll slides faster, so that it gets about as far: half the time gives double the
    // speed.
    _horizonFullSpeed = params->horizonBasicSpeed / _aeroTimePro;
    FromText(TypeOf<EasingCurvesUtil::EaseType>(), &_horizRollHorizSpeedEaseType,
             params->horizRollHorizSpeedEaseType);
    _horizStep1Time = CalTime(params->horizStep1Time);
    _rollTime = _horizStep1Time + CalTime(params->horizStep2Time);
    _wholeTime = _rollTime + CalTime(params->horizStep3Time);
}

void AerobaticHorizRoll::Prepare(bool) {
    _side = _playerControl->AerobaticType() == AerobaticType::RollLeft ? -1 : 1;
    _isGivenBack = _isSendEndMsg = false;
    _time = 0;
    _leftSpeed = _side * _horizonFullSpeed;
    // Counted in the direction of the roll, so that RollModel starts from the present angle: 350
    // becomes -10, which is 10 for a roll to the right.
    _firstRoll = -_side * CorrectRot(_aeroRotate->LocalAngles().z);
    _firstCameraYaw = CorrectRot(_cameraAero->LocalAngles().y);
    _firstCameraPlace = _cameraAero->LocalPosition();
    const EtcParam* params = EtcParam::Inst();
    _lastCameraPlace = {-_side * params->horizStep1EndX * ByBank(1, 0.666f, 1), 0, -params->horizStep1EndZ};
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraoffsetTFRot, _cameraOffset->LocalAngles(),
                         _horizStep1Time, true);
}

void AerobaticHorizRoll::Update() {
    _time += Time::SmoothDelta();
    if (!_isGivenBack) {
        SteerByStick();
        FlyForward();
    }
    // Goes on after the plane is given back; BringCameraBack lowers the speed to 0 as the camera
    // catches up.
    _plane->Move({_leftSpeed * Time::SmoothDelta(), 0, 0});
    if (_time >= _wholeTime) {
        ResetEnd(true);
        return SendMsgEndForTrail();
    }
    RollModel();
    _time < _horizStep1Time ? LeaveCameraBehind() : BringCameraBack();
    if (_time < _rollTime) return;
    if (!_isGivenBack && canDoNextAerobatic()) GiveBack();
    if (!_isSendEndMsg) TellTrails();
}

void AerobaticHorizRoll::RollModel() {
    // At _rollTime the angle drops from 736 to 16, which looks the same, as 720 is two whole
    // turns.
    const float roll = _time < _rollTime
                           ? EasingUtils::easeOutQuad(_firstRoll, 720 + TooFar, _time / _rollTime)
                           : EasingUtils::easeOutCubic(TooFar, 0, InverseLerp(_rollTime, _wholeTime, _time));
    _aeroRotate->SetLocalAngles({0, 0, -_side * roll});
}

void AerobaticHorizRoll::LeaveCameraBehind() {
    const float progress = _time / _horizStep1Time;
    _cameraAero->SetLocalPosition(
        {Lerp(_firstCameraPlace.x, _lastCameraPlace.x, AerobaticsUtils::SmoothDamp(progress, 0, 0.4f)),
         _firstCameraPlace.y, EasingUtils::easeOutCubic(_firstCameraPlace.z, _lastCameraPlace.z, progress)});
    TurnCamera(Lerp(_firstCameraYaw, _side * EtcParam::Inst()->horizCameraRotY, progress));
    // BringCameraBack uses the last value set here, so the bank at the end of this step decides
    // its pace.
    _cameraHurry = ByBank(1.2f, 1.6f, 1.2f);
}

void AerobaticHorizRoll::BringCameraBack() {
    const float nearer = _lastCameraPlace.z + 2;
    // With a hurry of 1.6, the sideways return and the yaw are done after 62.5 percent of the
    // remaining time.
    const float progress = std::min(_cameraHurry * InverseLerp(_horizStep1Time, _wholeTime, _time), 1.0f);
    const float aside = EasingUtils::easeOutQuart(_lastCameraPlace.x, 0, progress);
    // Comes just 2 nearer until the roll is over; both branches meet at that value.
    const float back = _time < _rollTime
                           ? EasingUtils::easeInQuad(_lastCameraPlace.z, nearer,
                                                     InverseLerp(_horizStep1Time, _rollTime, _time))
                           : EasingUtils::easeOutQuart(nearer, 0, InverseLerp(_rollTime, _wholeTime, _time));
    _cameraAero->SetLocalPosition({aside, _firstCameraPlace.y, back});
    TurnCamera(EasingUtils::easeOutQuad(_side * EtcParam::Inst()->horizCameraRotY, 0, progress));

    // The plane slides aside no farther than the camera still has to follow.
    const float followed = 1 - std::min(std::abs(aside) / EtcParam::Inst()->horizStep1EndX, 1.0f);
    // With horizStep1EndX 6 and the camera 3 aside, followed is 0.5, and easeInQuad leaves 75
    // percent of the full speed.
    _leftSpeed = EasingUtils::Easing(_side * _horizonFullSpeed, 0, followed, _horizRollHorizSpeedEaseType);
}

void AerobaticHorizRoll::TurnCamera(float yaw) {
    const Vector3 angles = _cameraAero->LocalAngles();
    _cameraAero->SetLocalAngles({angles.x, yaw, angles.z});
}

void AerobaticHorizRoll::TellTrails() {
    // Both places are negative. With the farthest at -10, a level plane waits for -0.1, but one
    // fully banked into the roll just for -7.
    if (_cameraAero->LocalPosition().z < ByBank(0.01f, 0.7f, 0.05f) * _lastCameraPlace.z) return;
    _isSendEndMsg = true;
    SendMsgEndingForTrail(2 * (_wholeTime - _rollTime));
}

bool AerobaticHorizRoll::canDoNextAerobatic() const {
    return _cameraAero->LocalPosition().z >= 0.45f * _lastCameraPlace.z;
}

float AerobaticHorizRoll::ByBank(float level, float banked, float reverse) const {
    const float bank = CorrectRot(_executeOrder->FightRotate()->LocalAngles().z);
    // A bank to the right is negative. Rolling right with maxFighterAngle 60, a bank of -30 lies
    // halfway, so 1.2 and 1.6 give 1.4.
    return _side * bank > 5 ? reverse : Lerp(level, banked, std::abs(bank) / _playerControl->maxFighterAngle);
}

void AerobaticHorizRoll::ResetEnd(bool normalEnd) {
    BaseAerobatics::ResetEnd(normalEnd);
    // After an early end the camera stays, because the next manoeuvre goes on from its present
    // place.
    if (!normalEnd) return;
    _cameraAero->SetLocalPosition({});
    _cameraAero->SetLocalRotation({});
}
