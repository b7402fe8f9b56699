/*
 * Keeps the state of one unit, such as its armour and lives, and broadcasts its beginning and end.
 * InitUnitAction has to run first, since it sets the manager, keeper and property that other
 * methods use. Armour then changes through ApplyDamage, UpdateHp or the room's data, and IsAlive
 * and GetHpProgress derive their answers from it. The base ApplyDamage only lowers HP and does not
 * call Die.
 */
#include "game/battle/units/UnitActionBase.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "game/battle/combat/BulletPool.h"
#include "game/battle/combat/MissilePool.h"
#include "game/battle/combat/MissileTarget.h"
#include "game/battle/net/CloudMsgKey.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
#include "game/common/Extensions.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"

using namespace engine;

void UnitActionBase::InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) {
    UnitManager = unitManager;
    // Copied once, so the manager must have its keeper by now. HP is not read from the table here
    // and stays 0, which counts as dead, until something else sets it.
    Keeper = unitManager->Keeper;
    ActorNr = Extensions::Get<int>(parameters, CloudMsgKey::actorNr);
    UnitAlias = Extensions::TryGet<Text>(parameters, CloudMsgKey::alias, "");
    Camp = Extensions::Get<::Camp>(parameters, CloudMsgKey::camp);
    _unitType = Extensions::Get<UnitType>(parameters, CloudMsgKey::unitType);
    SpecificType = Extensions::Get<::SpecificType>(parameters, CloudMsgKey::specificType);
    UnitProperty = Extensions::Get<Ref<::UnitProperty>>(parameters, CloudMsgKey::unitProperty);
    LifeCount = Extensions::Get<int>(parameters, CloudMsgKey::lifeCount);
    // A table without fire ids starts both counts at 0.
    LastCannonFireId = Extensions::TryGet(parameters, CloudMsgKey::cannonFireId, 0);
    LastMissileFireId = Extensions::TryGet(parameters, CloudMsgKey::missileFireId, 0);
}

void UnitActionBase::ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource) {
    // HP may fall below 0: 10 less 25 leaves -15. IsAlive and GetHpProgress allow for that.
    if (HP > 0) HP -= damage;
}

void UnitActionBase::UpdateUnitData(const RoomTable& data) {
    HP = Extensions::Get<float>(data, CloudMsgKey::hp);
    LifeCount = Extensions::Get<int>(data, CloudMsgKey::lifeCount);
}

void UnitActionBase::UpdateUnitProperty(::UnitProperty* unitProperty) {
    UnitProperty = unitProperty;
    // A unit need not have a missile target. Where there is one, it holds its own copies of the
    // two values, so assigning UnitProperty directly would leave them outdated.
    if (!Keeper->MissileTarget) return;
    Keeper->MissileTarget->InterferMLockRng = unitProperty->InterferMLockRng;
    Keeper->MissileTarget->InterferMLockSpd = unitProperty->InterferMLockSpd;
}

void UnitActionBase::TellInit() {
    const bool isPlayer = _unitType == UnitType::PlayerPlane;
    Messenger::Broadcast(isPlayer ? MessengerName::MSG_PlayerInit : MessengerName::MSG_AIUnitInit,
                         UnitManager);
}

void UnitActionBase::Die() {
    target = nullptr;
    // Only this device's player takes this branch; planes of remote players are announced like the
    // computer's units.
    if (_unitType == UnitType::PlayerPlane) {
        Messenger::Broadcast(MessengerName::MSG_PlayerDestroy);
        Messenger::Broadcast(MessengerName::MSG_ToggleHUD, false);
    } else {
        Messenger::Broadcast(MessengerName::MSG_AIDestroyByMission, UnitManager);
        Messenger::Broadcast(MessengerName::MSG_AIDestroy);
    }
}

// Armour alone is not enough: a unit whose root is hidden until its next life counts as dead. The
// order of the checks guards against a missing keeper or root.
bool UnitActionBase::IsAlive() const { return HP > 0 && Keeper && Keeper->Root && Keeper->Root->IsActive(); }

// Clamped because HP can be negative or exceed OriginalHP, which must not be 0.
float UnitActionBase::GetHpProgress() const { return std::clamp(HP / UnitProperty->OriginalHP, 0.0f, 1.0f); }

bool UnitActionBase::IsSpecialAttrActive(PlaneAttrType attrType) const {
    // Both bounds are strict, so a value exactly at Little or Much activates nothing. With the
    // base class's constant energy of 1, only an override of GetEnergyProgress can make energy
    // count as little.
    switch (attrType) {
        case PlaneAttrType::LowEnergy_EnergyRec:
            return GetEnergyProgress() < ::UnitProperty::Little;
        case PlaneAttrType::HighEnergy_DmgRdc:
        case PlaneAttrType::HightEnergy_Atk:
            return GetEnergyProgress() > ::UnitProperty::Much;
        case PlaneAttrType::LowArmor_DmgRdc:
            return GetHpProgress() < ::UnitProperty::Little;
        case PlaneAttrType::HighArmor_EnergyRec:
            return GetHpProgress() > ::UnitProperty::Much;
        default:
            return false;
    }
}

void UnitActionBase::MissileFire_Base(int fireId, ::UnitManager* unitManager,
                                      ::MissileProperty* missileProperty, float startSpeed,
                                      const Vector3& rotateSpeed, const Vector3& postion,
                                      const Quaternion& rotation, ::UnitManager* missileTarget) {
    // The pool may give no missile, in which case the shot is dropped silently.
    if (MissileTrace* missile = MissilePool::CreatePooled(postion, rotation))
        missile->SetUp(fireId, unitManager, missileProperty, startSpeed, rotateSpeed, missileTarget);
}

void UnitActionBase::CannonFire_Base(::UnitManager* attacker, ::CannonProperty* cannonProperty,
                                     const Vector3& postion, const Quaternion& rotation, int fireId,
                                     bool isLocal) {
    // Turns the shot by a degree at most.
    const Quaternion spread = Quaternion::Euler(Random::Shared().InSphere());
    if (BulletMove* bullet = BulletPool::CreatePooled(postion, rotation * spread))
        bullet->InitBullet(attacker, cannonProperty, fireId, isLocal);
}
