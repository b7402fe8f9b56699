#include "game/battle/ground/AAMissileAction.h"

#include <cmath>

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"

using namespace engine;

void AAMissileAction::UpdateUnitProperty(::UnitProperty* unitProperty) {
    TurretAction::UpdateUnitProperty(unitProperty);
    _property = dynamic_cast<AAMissileProperty*>(unitProperty);
    Reload();
}

void AAMissileAction::Reload() { _loadedTime = Time::Now() + _property->GetRandomReloadSpd(); }

void AAMissileAction::FireToTarget() {
    VirtualBarrel->AimAtTargetPos(target->Position());
    if (Time::Now() < _loadedTime) return;
    Reload();
    MissileFire();
}

/// Its missiles start a little beside the line to the target, and never below it: there may be land.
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
