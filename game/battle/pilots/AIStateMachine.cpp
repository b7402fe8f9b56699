#include "game/battle/pilots/AIStateMachine.h"

#include <algorithm>

#include "engine/maths/Random.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/pilots/tactics/AIMoveStateParamMgr.h"

using namespace engine;

AIStateMachine::AIStateMachine(AIEntity* ownerEntity) : _ownerEntity(ownerEntity) {}

AIStateMachine::~AIStateMachine() = default;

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

void AIStateMachine::ChangeMoveToState(AIMoveStateType type) {
    ChangeState(GetOrCreateMoveState(ModifyStateType(type)));
}

AIMoveStateType AIStateMachine::ModifyStateType(AIMoveStateType type) const {
    const AIMoveStateParam* param = AIMoveStateParamMgr::Inst()->GetParam(type);
    const SceneObject* target = _ownerEntity->targetTransform();
    if (!target || !param || !param->keepTrend || param->symStateType == AIMoveStateType::unknown) return type;
    const int side = Vector3::Dot(_ownerEntity->AIObj->Forward(), target->Right()) > 0 ? 2 : 1;
    const bool keeps =
        Random::Shared().Chance(AIMoveStateParamMgr::Inst()->GetAiKeepDirProb(_ownerEntity->intelligent));
    return keeps == (param->dirFlag == side) ? type : param->symStateType;
}
