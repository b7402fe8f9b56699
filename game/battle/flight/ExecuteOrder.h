#pragma once

#include "game/battle/flight/PlayerAutoPilot.h"
#include "game/battle/flight/PlayerControl5.h"

class PlayerPlaneHierarchyKeeper;

/// Starts what flies the player's plane, in order, and runs each frame of the flight. While it is disabled,
/// the plane stands still.
class ExecuteOrder : public engine::Component {
public:
    engine::Ref<PlayerPlaneHierarchyKeeper> Keeper;
    engine::Ref<PlayerControl5> playerControl;
    engine::Ref<SpeedControl> speedControl;
    engine::Ref<PlayerAutoPilot> playerAutoPilot;

    void OnFilled() override;

    /// Once, when the plane is set up.
    void AwakeExecuteOrder();
    /// At the beginning of each life.
    void StartOfExecuteOrder();

    void Update() override;
};

#include "game/battle/units/PlayerPlaneHierarchyKeeper.h"  // they need each other
