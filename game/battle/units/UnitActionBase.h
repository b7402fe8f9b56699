#pragma once

#include "game/battle/units/UnitManager.h"
#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/common/GameEvent.h"
#include "game/config/PlaneAttrType.h"

namespace MessengerName {
// A unit enters the battle, for the first time or again.
inline constexpr GameEvent<UnitManager*> MSG_PlayerInit{"PlayerInit"};
inline constexpr GameEvent<UnitManager*> MSG_AIUnitInit{"AIUnitInit"};
/// Any unit but the player of this device was destroyed.
inline constexpr GameEvent<UnitManager*> MSG_AIDestroyByMission{"AIDestroyByMission"};
}  // namespace MessengerName

/// What a unit of the battle does, and how it fares.
class UnitActionBase : public engine::Component {
public:
    engine::Ref<::UnitManager> UnitManager;
    engine::Ref<::UnitProperty> UnitProperty;
    engine::Ref<::CannonProperty> CannonProperty;    // none without a cannon
    engine::Ref<::MissileProperty> MissileProperty;  // none without missiles
    ::Camp Camp = ::Camp::Null;
    ::SpecificType SpecificType = ::SpecificType::None;
    engine::Text UnitAlias = "";
    engine::Ref<engine::SceneObject> target;
    int LifeCount = 0;  // with the present one
    float HP = 0;
    int ActorNr = 0;
    engine::Ref<UnitHierarchyKeeper> Keeper;
    // Filled again for each shot.
    RoomTable CannonFireParameters;
    RoomTable MissileFireParameters;
    int LastCannonFireId = 0;
    int LastMissileFireId = 0;

    /// Takes what the table says of the unit. It is shared with the table's other readers, not copied.
    virtual void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager);
    /// What is dead already stays as it is.
    virtual void ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource);
    /// The room tells how it fares.
    virtual void UpdateUnitData(const RoomTable& data);
    virtual void UpdateUnitProperty(::UnitProperty* unitProperty);
    /// From 0 to 1.
    virtual float GetEnergyProgress() const { return 1; }
    virtual float GetSpeed() const = 0;
    virtual bool IsSpeedUp() const { return false; }
    virtual void Born() { TellInit(); }
    virtual void Revive() { TellInit(); }
    virtual void Die();

    bool IsAlive() const;
    void UpdateHp(float hp) { HP = hp; }
    /// From 0 to 1.
    float GetHpProgress() const;
    /// Whether an attribute counts that holds only with much or little energy or armour.
    bool IsSpecialAttrActive(PlaneAttrType attrType) const;

    // One shot.
    void MissileFire_Base(int fireId, ::UnitManager* unitManager, ::MissileProperty* missileProperty,
                          float startSpeed, const engine::Vector3& rotateSpeed,
                          const engine::Vector3& postion, const engine::Quaternion& rotation,
                          ::UnitManager* missileTarget);
    /// Only those of this device's own units hit anything.
    void CannonFire_Base(::UnitManager* attacker, ::CannonProperty* cannonProperty,
                         const engine::Vector3& postion, const engine::Quaternion& rotation, int fireId,
                         bool isLocal);

protected:
    UnitType _unitType = UnitType::Etc;

private:
    void TellInit();
};
