/*
 * Keeps one object for each kind of manoeuvre and passes the calls on to the current one, so
 * Prepare has to run before the first Update.
 */
#include "game/battle/flight/aerobatics/AerobaticsManager.h"

#include "game/battle/flight/AerobaticType.h"
#include "game/battle/flight/ExecuteOrder.h"
#include "game/battle/flight/PlayerControl5.h"

void AerobaticsManager::Init(ExecuteOrder* executeOrder) {
    _playerControl = executeOrder->playerControl;
    _climbout->Init(executeOrder);
    _flipFlop->Init(executeOrder);
    _horizRoll->Init(executeOrder);
}

BaseAerobatics* AerobaticsManager::Chosen() const {
    switch (_playerControl->AerobaticType()) {
        case AerobaticType::Climbout:
            return _climbout;
        case AerobaticType::FlipFlop:
            return _flipFlop;
        default:
            return _horizRoll;
    }
}

void AerobaticsManager::Prepare() {
    // The last manoeuvre is still bringing the camera home. It has to end before _current is
    // replaced, and leaves the camera in place.
    if (_playerControl->AerobaticLastStep) _current->ResetEnd(false);
    _current = Chosen();
    _current->Prepare(IsHorizontalLeft);
    Update();  // begins in this frame, so that the plane does not stand still
}
