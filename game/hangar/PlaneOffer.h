#pragma once

#include "game/config/PlaneEtcInfoMgr.h"

/// Whether the player has a plane, and how he can come by it.
enum class PlaneState {
    Owner,
    CanBuy,
    CanBuyEarly,  // for diamonds, before its condition is met
    Locked,
    Featured  // offered by the store
};

/// What a player has to do for a plane, as the hangar's pages show it.
class PlaneOffer {
public:
    static PlaneState StateOf(const engine::Text& planeCode);

    /// The condition, such as "Level 8". Absent for planes that come at a date.
    static engine::Text LockCondition(const engine::Text& planeCode);
    /// Opens a dialog that says what the player has to do for the plane.
    static void ExplainLock(const engine::Text& planeCode);
};
