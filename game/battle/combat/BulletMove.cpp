/*
 * Carries a cannon bullet from the shot to its end and turns a hit into a damage message.
 * `InitBullet` must run for each shot, since it sets the flight time that `Update` counts down.
 * Contacts with land or water show an effect, while others go to `Strike`, which reports the
 * damage. A strike and the end of the flight both lead to `Destroy`, which hands the bullet back
 * to `BulletPool`.
 */
#include "game/battle/combat/BulletMove.h"

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/battle/combat/BulletPool.h"
#include "game/battle/combat/ExplosionManager.h"
#include "game/battle/missions/BattleManager.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/Hit.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/LayerMgr.h"

using namespace engine;

void BulletMove::InitBullet(UnitManager* attacker, CannonProperty* cannonProperty, int fireId, bool isLocal) {
    _attacker = attacker;
    _cannonProperty = cannonProperty;
    _fireId = fireId;
    // The range becomes a time: 1000 units at a speed of 500 give 2 seconds.
    _flyTime = cannonProperty->Distance() / cannonProperty->Speed;
    MyCollider->SetSize(cannonProperty->ColliderSize * Vector3::One);
    MyCollider->SetEnabled(isLocal);
    SetEnabled(true);
}

void BulletMove::Update() {
    if (_flyTime <= 0) return Destroy();
    Object()->Move({0, 0, _cannonProperty->Speed * Time::Delta()});
    _flyTime -= Time::Delta();
}

void BulletMove::OnTriggerEnter(const Contact& other) {
    if (!Enabled() || BattleManager::IsGameOver() || other.layer == LayerMgr::Layer_Weapon()) return;
    // The shooter's own unit is left out, so a bullet cannot hit the plane it starts from.
    if (_attacker && _attacker->Keeper && other.root == _attacker->Keeper->Root) return;
    const Vector3 position = Object()->Position();
    // Land and water do not end the bullet: it flies on until its time is out. The splash takes
    // its height from the water, as the bullet may already be below it.
    if (other.layer == LayerMgr::Layer_Water())
        ExplosionManager::CannonToWaterExplosion({position.x, other.object->Position().y + 1, position.z});
    else if (other.layer == LayerMgr::Layer_Terrain())
        ExplosionManager::CannonToTerrainExplosion(position);
    else
        Strike(other);
}

void BulletMove::Strike(const Contact& other) {
    constexpr float Scatter = 8;
    SetEnabled(false);  // whoever is hit may end the battle, and other bullets hit at the same time
    UnitManager* unit = other.root ? other.root->Get<UnitManager>() : nullptr;
    // A unit of the same camp takes no damage, yet the bullet is used up.
    if (unit && unit->Camp != _attacker.Last()->Camp) {
        const Vector3 place = other.object->Position() + Scatter * Random::Shared().InSphere();
        const bool isMyself = unit->IsMyself();
        ApplyDamage(unit);
        if (!isMyself) ExplosionManager::CannonExplosion(place, Object()->Rotation());
        if (_attacker && _attacker->IsMyself()) UnitsAudioHelper::PlayClip("Cannon_hit", place);
    }
    Destroy();
}

void BulletMove::ApplyDamage(const UnitManager* targetUnitManager) {
    Hit hit = Hit::On(*targetUnitManager);
    hit.DamageSource = DamageSource::Cannon;
    hit.Damage = GetDamage();
    hit.AttackerActorNr = _attacker.Last()->ActorNr;
    hit.WeaponName = _cannonProperty->WeaponName;
    hit.FireId = _fireId;
    hit.ColliderSize = MyCollider->Size().x;
    hit.CannonSparkInterval = _cannonProperty->SparkInterval;
    hit.CannonHotTime = _cannonProperty->HotTime;
    hit.CannonColdTime = _cannonProperty->ColdTime;
    Game::CloudContainer().MsgBridge().ApplyDamage(hit.WriteTo(_applyDamageParameters));
}

float BulletMove::GetDamage() const {
    float damage = _cannonProperty->Damage;
    if (_cannonProperty->PierceDamage > 0 && Random::Shared().Chance(_cannonProperty->PierceDamageProb))
        damage += _cannonProperty->PierceDamage;
    const UnitActionBase* shooter = _attacker ? _attacker->Action.Get() : nullptr;
    // Both extras build on the plain damage and do not multiply each other: Damage 100,
    // PierceDamage 50 and HightEnergy_Atk 0.2 give 100 + 50 + 20 = 170.
    if (shooter && shooter->IsSpecialAttrActive(PlaneAttrType::HightEnergy_Atk))
        damage += _cannonProperty->Damage * shooter->UnitProperty->HightEnergy_Atk;
    return damage;
}

void BulletMove::Destroy() {
    // Switched off first, so that `OnTriggerEnter` drops late contacts until `InitBullet` switches
    // it on again.
    SetEnabled(false);
    BulletPool::DestroyPooled(this);
}
