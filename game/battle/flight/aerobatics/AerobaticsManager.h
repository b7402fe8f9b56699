#pragma once

#include "game/battle/flight/aerobatics/AerobaticClimbout.h"
#include "game/battle/flight/aerobatics/AerobaticFlipFlop.h"
#include "game/battle/flight/aerobatics/AerobaticHorizRoll.h"

/// Flies the manoeuvre that the player has asked for.
class AerobaticsManager : public engine::Shared {
public:
    bool IsHorizontalLeft = false;

    /// Runs whenever the plane begins a life.
    void Init(ExecuteOrder* executeOrder);
    /// Runs in the first frame of a manoeuvre.
    void Prepare();
    /// Runs in each later frame, also while the player flies again and the camera comes home.
    void Update() { _current->Update(); }

private:
    BaseAerobatics* Chosen() const;

    engine::Ref<PlayerControl5> _playerControl;
    engine::Ref<AerobaticClimbout> _climbout = engine::Make<AerobaticClimbout>();
    engine::Ref<AerobaticFlipFlop> _flipFlop = engine::Make<AerobaticFlipFlop>();
    engine::Ref<AerobaticHorizRoll> _horizRoll = engine::Make<AerobaticHorizRoll>();
    engine::Ref<BaseAerobatics> _current;
};
