/*
 * Keeps two lists of units, one of all and one without the player's, besides the reference to the
 * player's own unit. Units enter and leave through AddToList and RemoveUnit, and the queries read
 * from these lists. Answers about the player fall back on remembered or default values while he
 * has no plane.
 */
#include "game/battle/units/BattlefieldUnitsMgr.h"

#include <algorithm>

#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/PlayerPlaneAction.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

using namespace engine;
using Photon::GameRoomMgr;

// The unit's Action must be set before this call, since its type alone decides whether this is the
// player.
void BattlefieldUnitsMgr::AddToList(UnitManager* unit) {
    _allUnits.emplace_back(unit);
    if (dynamic_cast<PlayerPlaneAction*>(unit->Action.Get()))
        PlayerUnitManager = unit;
    else
        _otherUnits.emplace_back(unit);
}

void BattlefieldUnitsMgr::RemoveUnit(UnitManager* unit) {
    // Saved while the plane can still be asked for its position; PlayerPosition returns this value
    // later.
    if (PlayerUnitManager == unit) _lastPlayerPosition = PlayerPosition();
    const Ref<UnitManager> removed = unit;
    for (Units* units : {&_allUnits, &_otherUnits})
        if (const auto found = std::ranges::find(*units, removed); found != units->end()) units->erase(found);
}

UnitManager* BattlefieldUnitsMgr::GetUnitManager(int actorNr) const {
    // An entry may have lost its unit, hence the test before each use.
    for (const auto& unit : _allUnits)
        if (unit && unit->ActorNr == actorNr) return unit;
    return nullptr;
}

SceneObject* BattlefieldUnitsMgr::Player() const {
    return PlayerUnitManager && PlayerUnitManager->Keeper ? PlayerUnitManager->Keeper->RootObj() : nullptr;
}

Vector3 BattlefieldUnitsMgr::PlayerPosition() const {
    if (const SceneObject* player = Player()) return player->Position();
    // Last() tells a player whose plane is gone from one who never had any.
    return PlayerUnitManager.Last() ? _lastPlayerPosition : PlayerAutoPilot::CenterPoint;
}

Camp BattlefieldUnitsMgr::PlayerCamp() const {
    if (!GameRoomMgr::IsOfflineMode()) return GameRoomMgr::Inst()->MyCamp();
    return PlayerUnitManager.Last() ? PlayerUnitManager->Camp : Camp::Blue;
}

int BattlefieldUnitsMgr::EnemyUnitCount() const {
    const Camp own = PlayerCamp();
    return static_cast<int>(
        std::ranges::count_if(_allUnits, [own](const auto& unit) { return unit && unit->Camp != own; }));
}

bool BattlefieldUnitsMgr::IsPlayerCareTarget(const UnitManager* ownUnit, const UnitManager* otherUnit) {
    if (!ownUnit || !otherUnit) return false;
    const bool isEnemy = ownUnit->Camp != otherUnit->Camp;
    switch (GameRoomMgr::Inst()->GameMode) {
        case GameMode::CLG_BB:
            return otherUnit->SpecificType != SpecificType::BalloonBomb;
        // Being an enemy is not enough here: other enemies than wingmen are passed over.
        case GameMode::CLG_SDW:
            return isEnemy && otherUnit->IsWingman();
        default:
            return isEnemy;
    }
}
