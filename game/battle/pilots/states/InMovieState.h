#pragma once

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/pilots/State.h"

/// Keeps pilots from doing anything while the player's entrance is shown.
class InMovieState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity*) override { return EnterAnimMgr::IsPlayingNow(); }
    void AIExit(AIEntity*) override {}
};
