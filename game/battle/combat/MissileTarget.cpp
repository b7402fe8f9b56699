#include "game/battle/combat/MissileTarget.h"

void MissileTarget::BeLocking(float time) {
    _lockState = LockState::Locking;
    CallLater({this, &MissileTarget::BeLockedByMis}, time);
}

void MissileTarget::BeLockedByMis() { _lockState = LockState::Locked; }

void MissileTarget::UnLocked() {
    CancelCall({this, &MissileTarget::BeLockedByMis});
    _lockState = LockState::Unlocked;
}
