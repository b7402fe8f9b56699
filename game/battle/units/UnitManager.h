#pragma once

#include "engine/scene/SceneObject.h"
#include "game/battle/net/RoomTable.h"
#include "game/battle/units/SpecificType.h"
#include "game/battle/units/UnitActorNrMgr.h"
#include "game/battle/units/UnitKinds.h"

class UnitActionBase;
class UnitHierarchyKeeper;

/// A unit of the battle: who it is, and how it is born, hurt, revived and dies. Who it was can still be read
/// after its end.
class UnitManager : public engine::Component {
public:
    engine::Ref<UnitActionBase> Action;  // what the unit does; added by InitUnitManager
    ::UnitType UnitType = ::UnitType::Etc;
    ::SpecificType SpecificType = ::SpecificType::None;
    engine::Ref<UnitHierarchyKeeper> Keeper;
    ::Camp Camp = ::Camp::Null;
    int ActorNr = 0;
    int UnitFlag = 0;  // 1 for units that count in the mission, and for wingmen

    void OnFilled() override;

    /// Turns a new object into the unit that the table describes; see UnitObjectCreator. In a battle on this
    /// device it is born immediately, otherwise when the room says so.
    void InitUnitManager(const RoomTable& parameters);

    void ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource);
    void Born();
    void Revive();
    /// Runs once in each life.
    void Die();

    /// Whether it accompanies a player in a challenge.
    bool IsWingman() const { return UnitFlag == 1; }
    /// Whether the computer drives the unit.
    bool IsVirtual() const { return UnitActorNrMgr::IsVirtual(ActorNr); }
    /// Whether the player of this device drives the unit.
    bool IsMyself() const;

private:
    UnitActionBase* AddAction();

    bool _isDie = false;
};
