#pragma once

#include "engine/scene/SceneObject.h"
#include "game/battle/net/RoomTable.h"
#include "game/battle/units/SpecificType.h"
#include "game/battle/units/UnitActorNrMgr.h"
#include "game/battle/units/UnitKinds.h"

class UnitActionBase;
class UnitHierarchyKeeper;

/// A unit of the battle: who it is, and the way by which it is born, hurt, revived and dies. Who it was can
/// still be read after its end.
class UnitManager : public engine::Component {
public:
    engine::Ref<UnitActionBase> Action;  // what it does; added by InitUnitManager
    ::UnitType UnitType = ::UnitType::Etc;
    ::SpecificType SpecificType = ::SpecificType::None;
    engine::Ref<UnitHierarchyKeeper> Keeper;
    ::Camp Camp = ::Camp::Null;
    int ActorNr = 0;
    int UnitFlag = 0;  // 1 for those that count in the mission

    void OnFilled() override;

    /// Makes a new object the unit that the table describes; see UnitObjectCreator. In a battle on this
    /// device it is born at once, else when the room says so.
    void InitUnitManager(const RoomTable& parameters);

    void ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource);
    void Born();
    void Revive();
    /// Once for each life.
    void Die();

    /// No player flies it.
    bool IsVirtual() const { return ActorNr > UnitActorNrMgr::MinActorNr; }
    /// The player of this device flies it.
    bool IsMyself() const;

private:
    UnitActionBase* AddAction();

    bool _isDie = false;
};

// Whoever has a unit needs them, and they need it.
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"
