/*
 * Flies the player's plane in each frame either by the stick or by a manoeuvre. StartAerobatic
 * sets IsAerobatic, and from then on the update leaves the plane to the AerobaticsManager.
 * SetSpecialReset swaps that flag for AerobaticLastStep, so that the stick flies again while the
 * manager still gets its updates. StartOfPlayerControl has to run first, because it creates the
 * objects that the update uses.
 */
#include "game/battle/flight/PlayerControl5.h"

#include "engine/scene/Time.h"
#include "game/battle/flight/ControlInputMgr.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/FlyControllerParam.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void PlayerControl5::StartOfPlayerControl() {
    // A life may have ended in the middle of a manoeuvre, and these flags would carry it over into
    // the next one.
    IsAerobatic = AerobaticLastStep = false;
    _isFighterReset = false;
    _isManoeuvrePrepared = false;
    _aerobaticType = AerobaticType::None;
    executeOrder = Object()->Need<ExecuteOrder>();
    flyControl = Make<FlyControl>(Object(), executeOrder->FightRotate());
    flyControl->initTransfomrAndScript(executeOrder);
    _aerobaticsManager = Make<AerobaticsManager>();
    _aerobaticsManager->Init(executeOrder);
    FlyControllerParam::Inst()->UpdateParams(this,
                                             executeOrder->playerPlaneAction->PlaneProperty->RotateSpeed);
}

void PlayerControl5::UpdateOfPlayerControl() {
    // exchange returns the old value, so the anchor is reset in the first frame of each life and
    // not again.
    if (!std::exchange(_isFighterReset, true)) executeOrder->ResetModelAnchor();
    const Vector2& steering = ControlInputMgr::Inst()->Output;
    const Vector3 input(steering.x, steering.y, 0);
    flyControl->OnUpdate(input);
    if (IsAerobatic) return FlyManoeuvre();
    FinishManoeuvre();
    FlyByStick(input);
}

void PlayerControl5::FlyManoeuvre() {
    // The first frame of a manoeuvre prepares it, later ones update it. SetSpecialReset and
    // BreakOffManoeuvre clear the flag for the next one.
    std::exchange(_isManoeuvrePrepared, true) ? _aerobaticsManager->Update() : _aerobaticsManager->Prepare();
}

void PlayerControl5::FinishManoeuvre() {
    if (AerobaticLastStep) _aerobaticsManager->Update();
}

void PlayerControl5::FlyByStick(const Vector3& input) {
    flyControl->setGravityMove(input, true);
    flyControl->setFighterLocal(input, maxFighterAngle);
    flyControl->DoGeneralFollow();
    // At a speed of 180 and a frame of 0.02 seconds this is 3.6 units.
    Object()->Move({0, 0, executeOrder->speedControl->GetSpeed() * Time::Delta()});
}

void PlayerControl5::StartAerobatic(::AerobaticType aerobaticType, bool isHorizontalLeft) {
    _aerobaticType = aerobaticType;
    IsAerobatic = true;
    _aerobaticsManager->IsHorizontalLeft = isHorizontalLeft;
    Game::CloudContainer().MsgBridge().Aerobatics(static_cast<uint8_t>(aerobaticType));
}

void PlayerControl5::BreakOffManoeuvre() {
    if (!IsAerobatic && !AerobaticLastStep) return;
    constexpr float TurnsBack = 0.4f;
    IsAerobatic = AerobaticLastStep = _isManoeuvrePrepared = false;
    SceneObject* camera = executeOrder->cameraOffsetTF;
    camera->SetLocalPosition({});
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraoffsetTFRot, camera->LocalAngles(), TurnsBack,
                         false);
    Messenger::Broadcast(MessengerName::MSG_AeroResetCameraAero, TurnsBack,
                         EasingCurvesUtil::EaseType::easeOutQuad);
    Messenger::Broadcast(MessengerName::MSG_AeroResetAeroRotate, TurnsBack);
    // _aerobaticType still names the manoeuvre just ended, since clearing the flags leaves it
    // alone.
    Messenger::Broadcast(MessengerName::MSG_EndingAeroHorizRoll, _aerobaticType, TurnsBack);
    Messenger::Broadcast(MessengerName::MSG_EndAero);
}

void PlayerControl5::SetSpecialReset() {
    IsAerobatic = false;
    AerobaticLastStep = true;
    _isManoeuvrePrepared = false;
}
