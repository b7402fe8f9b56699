/*
 * Holds what the manoeuvres share: the plane's nodes, the scale for their times, and the steps of
 * moving, steering and giving back. Init has to run before a derived class calls CalTime, since it
 * sets _aeroTimePro. ResetEnd clears the flag by which AerobaticsManager sees that a manoeuvre has
 * yet to end.
 */
#include "game/battle/flight/aerobatics/BaseAerobatics.h"

#include "engine/scene/Time.h"
#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlyControl.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/EtcParam.h"

using namespace engine;

void BaseAerobatics::Init(ExecuteOrder* executeOrder) {
    _executeOrder = executeOrder;
    _playerControl = executeOrder->playerControl;
    _plane = executeOrder->Object();
    _aeroRotate = executeOrder->AeroRotate();
    _cameraOffset = executeOrder->cameraOffsetTF;
    _cameraAero = executeOrder->cameraAero;

    const EtcParam* times = EtcParam::Inst();
    // Scales the times so that a whole horizontal roll lasts 1 / DodgeMotionSpd seconds. With
    // steps that add up to 1.5 and a speed of 0.8 it lasts 1.25 seconds, and a step of 0.3 takes
    // 0.25.
    _aeroTimePro = 1 / executeOrder->playerPlaneAction->PlaneProperty->DodgeMotionSpd /
                   (times->horizStep1Time + times->horizStep2Time + times->horizStep3Time);
}

void BaseAerobatics::ResetEnd(bool) { _playerControl->AerobaticLastStep = false; }

float BaseAerobatics::CorrectRot(float rot) {
    // Shifts by one turn at most: 350 becomes -10, and -180 becomes 180.
    const float shorter = rot > 180 ? rot - 360 : rot <= -180 ? rot + 360 : rot;
    return std::abs(shorter) <= 0.05f ? 0 : shorter;
}

void BaseAerobatics::FlyForward() {
    _plane->Move({0, 0, _executeOrder->speedControl->GetSpeed() * Time::SmoothDelta()});
}

void BaseAerobatics::SteerByStick() {
    const Vector3 input = ControlInputMgr::Inst()->Output;
    FlyControl* control = _playerControl->flyControl;
    control->setGravityMove(input, true);
    control->setFighterLocal(input, _playerControl->maxFighterAngle);
    control->DoGeneralFollow();
}

void BaseAerobatics::GiveBack() {
    _isGivenBack = true;
    _playerControl->SetSpecialReset();
}

void BaseAerobatics::SendMsgEndingForTrail(float endingLeftTime) const {
    // The flip flop sends this message as well, so the type goes with it.
    Messenger::Broadcast(MessengerName::MSG_EndingAeroHorizRoll, _playerControl->AerobaticType(),
                         endingLeftTime);
}

void BaseAerobatics::SendMsgEndForTrail() const { Messenger::Broadcast(MessengerName::MSG_EndAero); }
