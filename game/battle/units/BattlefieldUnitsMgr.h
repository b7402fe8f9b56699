#pragma once

#include "game/battle/units/UnitManager.h"
#include "game/common/MonoSingleton.h"

/// The living units of the battle.
class BattlefieldUnitsMgr : public MonoSingleton<BattlefieldUnitsMgr> {
public:
    using Units = std::vector<engine::Ref<UnitManager>>;

    /// None before the player's first plane, and as soon as a dead one is gone.
    engine::Ref<UnitManager> PlayerUnitManager;

    // Units come here by themselves when they are born and revived, and go when they die.
    void AddToList(UnitManager* unit);
    void RemoveUnit(UnitManager* unit);

    const Units& GetAllUnits() const { return _allUnits; }
    /// All but the player's.
    const Units& GetOtherUnits() const { return _otherUnits; }
    UnitManager* GetUnitManager(int actorNr) const;

    /// The player's plane; none when there is none.
    engine::SceneObject* Player() const;
    /// Where he is, or was at last; the middle of the battlefield before he comes.
    engine::Vector3 PlayerPosition() const;
    /// His side, also after his death.
    Camp PlayerCamp() const;
    int EnemyUnitCount() const;
    bool IsPlayerEnemyExist() const { return EnemyUnitCount() > 0; }

    /// Whether the other unit is one to be shot at, in this kind of battle.
    static bool IsPlayerCareTarget(const UnitManager* ownUnit, const UnitManager* otherUnit);

protected:
    void Construct() override {}
    void Release() override {}

private:
    Units _allUnits;
    Units _otherUnits;
    engine::Vector3 _lastPlayerPosition;
};
