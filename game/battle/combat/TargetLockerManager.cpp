/*
 * Decides which unit the plane's missiles lock on to. SearchTargets begins, keeps or gives up a
 * lock on the unit it is handed, while that unit's MissileTarget holds the state and the timing.
 * SetPara has to supply the missile first, as its lock time and distance are needed.
 */
#include "game/battle/combat/TargetLockerManager.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/battle/combat/MissileTarget.h"
#include "game/battle/flight/CameraManager.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/LayerMgr.h"

using namespace engine;

void TargetLockerManager::SetPara(MissileProperty* airMissileProperty) {
    _missile = airMissileProperty;
    UnLock();
}

void TargetLockerManager::SearchTargets(const ::UnitManager* globalTarget) {
    MissileTarget* target = globalTarget ? globalTarget->Keeper->MissileTarget : nullptr;
    // Frees the old target before another takes its place; otherwise it would stay locked with
    // nobody to release it.
    if (target != _target) UnLock();
    if (!target || !Canlock(*globalTarget)) return UnLock();
    _target = target;
    // A lock under way is left alone, so that repeated searches don't start its time anew.
    if (target->GetLockState() != LockState::Unlocked) return;
    const float distance =
        Vector3::Distance(UnitManager->Keeper->Model->Position(), globalTarget->Keeper->Model->Position());
    // With a LockTime of 2 and an InterferMLockSpd of 0.5 the lock takes 3 seconds.
    target->BeLocking(distance, _missile->LockTime * (1 + target->InterferMLockSpd));
}

::UnitManager* TargetLockerManager::GetTarget() const {
    const bool isLocked = _target && _target->GetLockState() == LockState::Locked;
    return isLocked ? _target->Object()->Get<::UnitManager>() : nullptr;
}

bool TargetLockerManager::Canlock(const ::UnitManager& unit) const {
    if (!unit.Action->IsAlive() || !CameraManager::Exist()) return false;
    const SceneObject* plane = UnitManager->Keeper->Model;
    const Vector3 from = plane->Position(), to = unit.Keeper->Model->Position();
    const float angle = Vector3::Angle(to - from, plane->Forward());
    // A LockDistance of 4000 with an InterferMLockRng of 0.25 reaches 3000. The unit must also be
    // ahead of the plane, within the camera's angle, and not hidden by terrain.
    return Vector3::Distance(from, to) <
               _missile->LockDistance() * (1 - unit.Keeper->MissileTarget->InterferMLockRng) &&
           angle < 90 && angle < CameraManager::Inst()->CurrentCamera()->fieldOfView &&
           !Physics::Line(from, to, Layers::Mask(LayerMgr::Layer_Terrain()));
}

void TargetLockerManager::UnLock() {
    if (_target) _target->UnLocked();
    _target = nullptr;
}
