#pragma once

class AIEntity;

/// One thing that a computer's pilot may be doing, or watches all the time.
class State {
public:
    virtual ~State() = default;
    virtual void AIEnter(AIEntity* entity) = 0;
    /// Runs a frame. A state that watches answers true when nothing else is to happen in this frame.
    virtual bool AIExcute(AIEntity* entity) = 0;
    virtual void AIExit(AIEntity* entity) = 0;
};
