#pragma once

#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/pilots/State.h"

/// While the player arrives, nobody does anything.
class InMovieState : public State {
public:
    void AIEnter(AIEntity*) override {}
    bool AIExcute(AIEntity*) override { return EnterAnimMgr::IsPlayingNow(); }
    void AIExit(AIEntity*) override {}
};
