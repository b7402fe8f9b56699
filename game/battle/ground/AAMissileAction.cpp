#include "game/battle/ground/AAMissileAction.h"

#include <algorithm>
#include <cmath>

#include "engine/maths/Random.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Time.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/LayerMgr.h"

using namespace engine;

void AAMissileAction::UpdateUnitProperty(::UnitProperty* unitProperty) {
    TurretAction::UpdateUnitProperty(unitProperty);
    _property = dynamic_cast<AAMissileProperty*>(unitProperty);
    Reload();
}

void AAMissileAction::Reload() { _loadedTime = Time::Now() + _property->GetRandomReloadSpd(); }

void AAMissileAction::FireToTarget() {
    VirtualBarrel->AimAtTargetPos(target->Position());
    if (Time::Now() < _loadedTime || !HasRoomToLaunch()) return;
    Reload();
    MissileFire();
}

/// Whether a missile can fly to the target. It is wider than the line of sight: on decks it would hit the
/// ship's own tower.
bool AAMissileAction::HasRoomToLaunch() const {
    constexpr float FreeWay = 200;
    const Vector3 muzzle = VirtualBarrel->muzzleTrans->Position(), way = target->Position() - muzzle;
    const Vector3 end = muzzle + way.Normalized() * std::min(FreeWay, way.Length());
    return !Physics::SweepBox(Vector3::One * MissileProperty->ColliderSize, Quaternion::LookRotation(way),
                              muzzle, end, Layers::Mask(LayerMgr::Layer_Terrain()));
}

/// Missiles start a little beside the line to the target, and never below it, since there may be land.
void AAMissileAction::MissileFire() {
    Random& chance = Random::Shared();
    const Vector3 muzzle = VirtualBarrel->muzzleTrans->Position(), way = target->Position() - muzzle;
    const Vector3 level = Vector3::Cross(way.Normalized(), Vector3::Up).Normalized();
    Vector3 side = Quaternion::AngleAxis(chance.Range(0.0f, 360.0f), way.Normalized()) * level;
    if (side.y < 0) side = -side;
    const float angle = static_cast<float>(chance.Range(10, 15)) * ToRadians;
    const Vector3 direction = way + side * way.Length() * std::tan(angle);

    ++LastMissileFireId;
    MissileFire_Base(LastMissileFireId, UnitManager, MissileProperty, 0, {}, muzzle,
                     Quaternion::LookRotation(direction), target->Get<::UnitManager>());
}
