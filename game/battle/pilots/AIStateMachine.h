#pragma once

#include <memory>
#include <vector>

#include "game/battle/pilots/State.h"

/// What a computer's pilot watches all the time, and the one thing that he does meanwhile.
class AIStateMachine {
public:
    explicit AIStateMachine(AIEntity* ownerEntity) : _ownerEntity(ownerEntity) {}

    /// The earlier ones go first.
    void AddGlobalState(std::unique_ptr<State> state) { _globalStateList.push_back(std::move(state)); }
    void EnterAllGlobalState();

    /// A frame. What is watched may claim it.
    void machineExcute();
    void ChangeState(State* state);
    State* getCurrentState() const { return _currentState; }

private:
    AIEntity* _ownerEntity;
    std::vector<std::unique_ptr<State>> _globalStateList;
    State* _currentState = nullptr;
};
