#pragma once

#include <map>
#include <memory>
#include <vector>

#include "game/battle/pilots/AIMoveStateType.h"
#include "game/battle/pilots/State.h"

class AIMoveStateBeta;

/// What a computer's pilot watches all the time, and the one thing that he does meanwhile.
class AIStateMachine {
public:
    explicit AIStateMachine(AIEntity* ownerEntity);
    ~AIStateMachine();

    /// The earlier ones go first.
    void AddGlobalState(std::unique_ptr<State> state) { _globalStateList.push_back(std::move(state)); }
    void EnterAllGlobalState();

    /// A frame. What is watched may claim it.
    void machineExcute();

    void ChangeState(State* state);
    State* getCurrentState() const { return _currentState; }
    /// The manoeuvre, or its mirror image when that suits the side on which he is.
    void ChangeMoveToState(AIMoveStateType type);
    /// He goes for his target.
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
