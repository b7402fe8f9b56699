/*
 * Keeps a turret on the nearest enemy it can see. While the target is active and in range, each
 * Update hands it to FireToTarget, which subclasses define; otherwise that frame goes to a new
 * search.
 */
#include "game/battle/ground/TurretAction.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/LayerMgr.h"

using namespace engine;

void TurretAction::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    // Fetched first, so that it is there when the base class calls UpdateUnitProperty.
    VirtualBarrel = Object()->Need<::VirtualBarrel>();
    GroundUnitAction::InitUnitAction(parameters, unitManager);
}

bool TurretAction::CanAct() const { return IsAlive() && !EnterAnimMgr::IsPlayingNow(); }

void TurretAction::Update() {
    constexpr float CheckInterval = 3;
    if (!CanAct()) return;
    if (Time::Now() - _lastCheckTime > CheckInterval) {
        _lastCheckTime = Time::Now();
        // A new target has just been found in plain sight, so looking again every few seconds is
        // enough.
        if (target && HasObstacle(target)) target = nullptr;
    }
    if (target && target->IsActive() && DistanceTo(target) <= Range())
        FireToTarget();
    else
        target = SearchNearestTarget(Range());
}

SceneObject* TurretAction::SearchNearestTarget(float range) const {
    SceneObject* nearest = nullptr;
    for (const auto& unit : BattlefieldUnitsMgr::Inst()->GetAllUnits()) {
        if (!unit || unit->Camp == Camp) continue;
        const float distance = DistanceTo(unit->Object());
        if (distance > range || HasObstacle(unit->Object())) continue;
        nearest = unit->Object();
        // Shrinks to the best so far: with units at 700, 500 and 600, the last is dropped before
        // its line of sight is tested.
        range = distance;
    }
    return nearest;
}

float TurretAction::DistanceTo(const SceneObject* unit) const {
    return Vector3::Distance(VirtualBarrel->muzzleTrans->Position(), unit->Position());
}

bool TurretAction::HasObstacle(const SceneObject* unit) const {
    return Physics::Line(VirtualBarrel->muzzleTrans->Position(), unit->Position(),
                         Layers::Mask(LayerMgr::Layer_Terrain()))
        .has_value();
}
