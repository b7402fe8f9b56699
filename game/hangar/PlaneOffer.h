#pragma once

#include "game/config/PlaneEtcInfoMgr.h"

/// Whether the player has a plane, and how he can come by it.
enum class PlaneState {
    Owner,
    CanBuy,
    CanBuyEarly,  // for diamonds, before he has what it asks for
    Locked,
    Featured  // the store offers it
};

/// What a plane asks of the player. Pages of the hangar show it.
class PlaneOffer {
public:
    static PlaneState StateOf(const engine::Text& planeCode);

    /// "Level 8". Absent for planes that come at a date.
    static engine::Text LockCondition(const engine::Text& planeCode);
    /// Says in a dialog what he has to do for it.
    static void ExplainLock(const engine::Text& planeCode);
};
