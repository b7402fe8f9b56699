/*
 * Takes a unit from unlocked through locking to locked, and has its frame on the HUD follow each
 * step. A delayed call completes the lock.
 */
#include "game/battle/combat/MissileTarget.h"

#include "game/battle/hud/TargetRectMgr.h"

void MissileTarget::BeLocking(float distance, float time) {
    _lockState = LockState::Locking;
    CallLater({this, &MissileTarget::BeLockedByMis}, time);
    if (TargetRect* frame = GetTargetRect()) frame->Locking(distance, time);
}

void MissileTarget::BeLockedByMis() {
    _lockState = LockState::Locked;
    if (TargetRect* frame = GetTargetRect()) frame->Locked();
}

void MissileTarget::UnLocked() {
    if (_lockState == LockState::Unlocked) return;
    _lockState = LockState::Unlocked;
    // Otherwise a lock that was given up halfway would still complete when its time runs out.
    CancelCall({this, &MissileTarget::BeLockedByMis});
    if (TargetRect* frame = GetTargetRect()) frame->UnLock();
}

TargetRect* MissileTarget::GetTargetRect() const {
    if (!TargetRectMgr::Exist()) return nullptr;
    return TargetRectMgr::Inst()->GetTargetRect(Object()->Need<UnitManager>()->ActorNr);
}
