#include "game/battle/flight/ExecuteOrder.h"

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/common/TimeEx.h"

void ExecuteOrder::OnFilled() {
    if (!Keeper) Keeper = Object()->Get<PlayerPlaneHierarchyKeeper>();
}

void ExecuteOrder::AwakeExecuteOrder() {
    playerControl = Keeper->PlayerControl;
    speedControl = Keeper->SpeedControl;
    playerAutoPilot = Keeper->PlayerAutoPilot;
}

void ExecuteOrder::StartOfExecuteOrder() {
    playerControl->StartOfPlayerControl(speedControl);
    speedControl->StartOfSpeedControl(*Keeper->PlayerPlaneAction()->PlaneProperty);
}

void ExecuteOrder::Update() {
    if (playerControl && !TimeEx::IsPaused() && !EnterAnimMgr::IsPlayingNow())
        playerControl->UpdateOfPlayerControl();
}
