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
/// A unit was destroyed that is not this device's player.
inline constexpr GameEvent<UnitManager*> MSG_AIDestroyByMission{"AIDestroyByMission"};
}  // namespace MessengerName

/// What a unit of the battle does, and what happens to it.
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
    int LifeCount = 0;  // lives that are left, including the present one
    float HP = 0;
    int ActorNr = 0;
    engine::Ref<UnitHierarchyKeeper> Keeper;
    // Kept, so that no shot needs a new table.
    RoomTable CannonFireParameters;
    RoomTable MissileFireParameters;
    int LastCannonFireId = 0;
    int LastMissileFireId = 0;

    /// Reads what the table says of the unit. Other units may use the same table, so it is not changed.
    virtual void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager);
    /// Hurts the unit. Dead ones stay as they are.
    virtual void ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource);
    /// Applies what the room tells of the unit.
    virtual void UpdateUnitData(const RoomTable& data);
    virtual void UpdateUnitProperty(::UnitProperty* unitProperty);
    /// Its energy, from 0 to 1.
    virtual float GetEnergyProgress() const { return 1; }
    virtual float GetSpeed() const = 0;
    virtual bool IsSpeedUp() const { return false; }
    virtual void Born() { TellInit(); }
    virtual void Revive() { TellInit(); }
    virtual void Die();

    bool IsAlive() const;
    void UpdateHp(float hp) { HP = hp; }
    /// Its armour, from 0 to 1.
    float GetHpProgress() const;
    /// Whether an attribute has an effect now that needs much or little energy or armour.
    bool IsSpecialAttrActive(PlaneAttrType attrType) const;

    // Each fires one shot.
    void MissileFire_Base(int fireId, ::UnitManager* unitManager, ::MissileProperty* missileProperty,
                          float startSpeed, const engine::Vector3& rotateSpeed,
                          const engine::Vector3& postion, const engine::Quaternion& rotation,
                          ::UnitManager* missileTarget);
    /// Bullets hit something only when the attacker is a unit of this device.
    void CannonFire_Base(::UnitManager* attacker, ::CannonProperty* cannonProperty,
                         const engine::Vector3& postion, const engine::Quaternion& rotation, int fireId,
                         bool isLocal);

protected:
    UnitType _unitType = UnitType::Etc;

private:
    void TellInit();
};
