/*
 * Collects the parts of the player's plane from its Keeper and drives them from one Update.
 * AwakeExecuteOrder has to run before StartOfExecuteOrder, which uses the references it copies.
 * IsPlayerFlying switches between steering and merely finishing a manoeuvre; Land, TakeOff and the
 * autopilot set it.
 */
#include "game/battle/flight/ExecuteOrder.h"

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/flight/PlayerControl5.h"
#include "game/battle/flight/SpeedControl.h"
#include "game/battle/flight/ZoomCameraCombine.h"
#include "game/battle/flight/aerobatics/PlayerAerobaticControl.h"
#include "game/battle/flight/effects/SpeedLineManager.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"
#include "game/common/TimeEx.h"

using namespace engine;

void ExecuteOrder::OnFilled() {
    if (!Keeper) Keeper = Object()->Get<PlayerPlaneHierarchyKeeper>();
}

void ExecuteOrder::AwakeExecuteOrder() {
    cameraOffsetTF = Keeper->CameraOffset;
    cameraAero = Keeper->CameraAero;
    _fightRotate = Keeper->FighterRotate;
    _aeroRotate = Keeper->AeroRotate;
    _layerX = Keeper->LayerX;
    // _layerX has to be set by now, since Master is looked up beneath it.
    _modelMaster = _layerX->Find("Master");
    _realModel = Keeper->Model;

    playerPlaneAction = Keeper->PlayerPlaneAction();
    playerControl = Keeper->PlayerControl;
    specialMove = Keeper->PlayerAerobaticControl;
    speedControl = Keeper->SpeedControl;
    zoomCameraCombine = Keeper->ZoomCameraCombine;
    playerAutoPilot = Keeper->PlayerAutoPilot;
    speedLineManager = Keeper->SpeedLineManager;
}

void ExecuteOrder::StartOfExecuteOrder() {
    TakeOff();
    specialMove->StartOfSpecialMoveGUI();
    playerControl->StartOfPlayerControl();
    speedControl->StartOfSpeedControl();
    playerAutoPilot->StartOfPlayerAutoPilot();
    zoomCameraCombine->StartOfZoomCameraCombine(this);
}

void ExecuteOrder::ResetModelAnchor() { Keeper->ResetFighter(); }

void ExecuteOrder::Land() {
    IsPlayerFlying = false;
    playerControl->BreakOffManoeuvre();
    Keeper->StandOnWheels(true);
}
void ExecuteOrder::TakeOff() {
    IsPlayerFlying = true;
    SpeedOnDeck = {};
    Keeper->StandOnWheels(false);
}

void ExecuteOrder::Update() {
    if (!playerControl) return;  // the plane is not set up yet
    // A pause or the entry animation holds back steering and autopilot, while speedControl still
    // gets its call.
    const bool isFlying = !TimeEx::IsPaused() && !EnterAnimMgr::IsPlayingNow();
    if (isFlying) IsPlayerFlying ? playerControl->UpdateOfPlayerControl() : playerControl->FinishManoeuvre();
    speedControl->UpdateOfSpeedControl();
    // Runs after speedControl, so an autopilot that takes over starts from this frame's speed. Its
    // change of IsPlayerFlying reaches playerControl in the next frame.
    if (isFlying) playerAutoPilot->UpdateOfPlayerAutoPilot();
}
