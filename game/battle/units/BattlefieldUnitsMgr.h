#pragma once

#include "game/battle/units/UnitManager.h"
#include "game/common/MonoSingleton.h"

/// Knows the living units of the battle.
class BattlefieldUnitsMgr : public MonoSingleton<BattlefieldUnitsMgr> {
public:
    using Units = std::vector<engine::Ref<UnitManager>>;

    /// The player's unit; none before his first plane, and once a dead one is gone.
    engine::Ref<UnitManager> PlayerUnitManager;

    // Units add themselves when they are born or revived, and remove themselves when they die.
    void AddToList(UnitManager* unit);
    void RemoveUnit(UnitManager* unit);

    const Units& GetAllUnits() const { return _allUnits; }
    /// All units but the player's.
    const Units& GetOtherUnits() const { return _otherUnits; }
    UnitManager* GetUnitManager(int actorNr) const;

    /// The player's plane; none when there is none.
    engine::SceneObject* Player() const;
    /// Where the player is, or was last; the middle of the battlefield before he comes.
    engine::Vector3 PlayerPosition() const;
    /// The player's side, also after his death.
    Camp PlayerCamp() const;
    int EnemyUnitCount() const;
    bool IsPlayerEnemyExist() const { return EnemyUnitCount() > 0; }

    /// Whether the other unit is a target in this kind of battle.
    static bool IsPlayerCareTarget(const UnitManager* ownUnit, const UnitManager* otherUnit);

protected:
    void Construct() override {}

private:
    Units _allUnits;
    Units _otherUnits;
    engine::Vector3 _lastPlayerPosition;
};
