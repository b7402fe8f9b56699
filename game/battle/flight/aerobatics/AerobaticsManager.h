#pragma once

#include "game/battle/flight/aerobatics/AerobaticClimbout.h"
#include "game/battle/flight/aerobatics/AerobaticFlipFlop.h"
#include "game/battle/flight/aerobatics/AerobaticHorizRoll.h"

/// Has the manoeuvre flown that the player has asked for.
class AerobaticsManager : public engine::Shared {
public:
    bool IsHorizontalLeft = false;

    /// The plane begins a life.
    void Init(ExecuteOrder* executeOrder);
    /// The first frame of a manoeuvre.
    void Prepare();
    /// Each later one, also those in which the player flies again.
    void Update() { _current->Update(); }

private:
    BaseAerobatics* Chosen() const;

    engine::Ref<PlayerControl5> _playerControl;
    engine::Ref<AerobaticClimbout> _climbout = engine::Make<AerobaticClimbout>();
    engine::Ref<AerobaticFlipFlop> _flipFlop = engine::Make<AerobaticFlipFlop>();
    engine::Ref<AerobaticHorizRoll> _horizRoll = engine::Make<AerobaticHorizRoll>();
    engine::Ref<BaseAerobatics> _current;
};
