#pragma once

#include <map>
#include <memory>
#include <vector>

#include "game/battle/pilots/AIMoveStateType.h"
#include "game/battle/pilots/State.h"

class AIMoveStateBeta;

/// Decides what a computer's pilot does: some states watch all the time, and one other is what he does
/// meanwhile.
class AIStateMachine {
public:
    explicit AIStateMachine(AIEntity* ownerEntity);
    ~AIStateMachine();

    /// Adds a state that watches. Those that were added earlier run first.
    void AddGlobalState(std::unique_ptr<State> state) { _globalStateList.push_back(std::move(state)); }
    void EnterAllGlobalState();

    /// Runs a frame. A state that watches can claim the frame for itself.
    void machineExcute();

    void ChangeState(State* state);
    State* getCurrentState() const { return _currentState; }
    /// Begins the manoeuvre, or its mirror image when that suits the side on which the pilot is.
    void ChangeMoveToState(AIMoveStateType type);
    /// Lets the pilot follow his target.
    void EnterSearchTargetState() { ChangeState(_searchTargetState.get()); }
    void EnterFireCannonState() { ChangeState(_fireCannonState.get()); }
    void EnterFireMissileState() { ChangeState(_fireMissileState.get()); }

private:
    AIMoveStateType ModifyStateType(AIMoveStateType type) const;
    AIMoveStateBeta* GetOrCreateMoveState(AIMoveStateType type);
    static std::unique_ptr<AIMoveStateBeta> CreateMoveState(AIMoveStateType type);

    AIEntity* _ownerEntity;
    std::vector<std::unique_ptr<State>> _globalStateList;
    std::map<AIMoveStateType, std::unique_ptr<AIMoveStateBeta>> _moveStateDic;
    std::unique_ptr<State> _searchTargetState;
    std::unique_ptr<State> _fireCannonState;
    std::unique_ptr<State> _fireMissileState;
    State* _currentState = nullptr;
};
