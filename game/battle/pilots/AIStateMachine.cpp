#include "game/battle/pilots/AIStateMachine.h"

#include <algorithm>

void AIStateMachine::EnterAllGlobalState() {
    for (const auto& state : _globalStateList) state->AIEnter(_ownerEntity);
}

void AIStateMachine::machineExcute() {
    const auto claims = [this](const auto& state) { return state->AIExcute(_ownerEntity); };
    if (!std::ranges::any_of(_globalStateList, claims) && _currentState)
        _currentState->AIExcute(_ownerEntity);
}

void AIStateMachine::ChangeState(State* state) {
    if (_currentState) _currentState->AIExit(_ownerEntity);
    _currentState = state;
    _currentState->AIEnter(_ownerEntity);
}
