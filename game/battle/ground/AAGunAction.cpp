/*
 * Makes a turret fire in bursts and lead its target. The base class finds a target and calls
 * FireToTarget while it is in range, so pauses and bursts only run down then. Tracers for show
 * have their own timer and range, and appear even without a target.
 */
#include "game/battle/ground/AAGunAction.h"

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/battle/ground/FakeBullet.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/config/GameEtcCfgMgr.h"

using namespace engine;

void AAGunAction::UpdateUnitProperty(::UnitProperty* unitProperty) {
    TurretAction::UpdateUnitProperty(unitProperty);
    _property = dynamic_cast<AAGunProperty*>(unitProperty);
    _coolingCycle = _property->GetCcoolingCycle();
}

void AAGunAction::Update() {
    TurretAction::Update();
    if (CanAct()) TrySpawnFakeBullet();
}

void AAGunAction::FireToTarget() {
    AimTarget();
    _coolingCycle -= Time::Delta();
    if (_coolingCycle <= 0) {
        // A gun starts in a pause, as _isCooling is true at first. The new time replaces what is
        // left, so overshoot isn't carried over.
        _isCooling = !_isCooling;
        _coolingCycle = _isCooling ? _property->GetCcoolingCycle() : CannonProperty->HotTime;
    }
    if (!_isCooling && _cannonRhythm.IsDue(CannonProperty->SparkInterval)) CannonFire();
}

void AAGunAction::AimTarget() {
    const Vector3 position = target->Position();
    // A new target counts as standing still for one frame; otherwise the jump from the old one
    // would pass for speed.
    if (_preTarget != target) _preTargetPos = position;
    const Vector3 velocity = (position - _preTargetPos) / Time::Delta();
    const float flyTime =
        Vector3::Distance(position, VirtualBarrel->muzzleTrans->Position()) / CannonProperty->Speed;
    // At 100 units, a shell of speed 200 flies 0.5 seconds, so a target doing 50 a second is led
    // by 25.
    VirtualBarrel->AimAtTargetPos(position + velocity * flyTime);
    _preTarget = target;
    _preTargetPos = position;
}

void AAGunAction::CannonFire() {
    ++LastCannonFireId;
    const SceneObject* muzzle = VirtualBarrel->muzzleTrans;
    CannonFire_Base(UnitManager, CannonProperty, muzzle->Position(), muzzle->Rotation(), LastCannonFireId,
                    true);
}

void AAGunAction::TrySpawnFakeBullet() {
    const GameEtcCfgMgr& tuning = *GameEtcCfgMgr::Inst();
    if (!tuning.DisplayFakeBullet || Time::Now() < _nextSpawnFakeBulletTime) return;
    Random& chance = Random::Shared();
    // Set before the search, so that a gun that finds nothing waits too, and doesn't search each
    // frame.
    _nextSpawnFakeBulletTime = Time::Now() + chance.Range(tuning.FakeBulletMinItv, tuning.FakeBulletMaxItv);
    const auto range = static_cast<float>(tuning.FakeBulletRange);
    const SceneObject* aim = target ? target.Get() : SearchNearestTarget(range);
    if (!aim) return;
    const Vector3 beside = chance.OnSphere() * static_cast<float>(tuning.FakeBulletRandomArea);
    FakeBullet::Spawn(VirtualBarrel->muzzleTrans->Position(), aim->Position() + beside);
}
