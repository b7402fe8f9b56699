/*
 * Runs each frame of a pilot in two layers: first the global states, in the order in which they
 * were added, until one returns true, and then the current state, if none did. A change of state
 * goes through ChangeState, which lets the old state clean up before the new one begins.
 * Manoeuvres are built when they are first asked for and kept by type, so their objects and
 * whatever they store outlive a change to another state.
 */
#include "game/battle/pilots/AIStateMachine.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/maths/Random.h"
#include "engine/reflect/TextConversion.h"
#include "game/battle/pilots/AIEntity.h"
#include "game/battle/pilots/states/CannonFireState.h"
#include "game/battle/pilots/states/MissileFireStateAI.h"
#include "game/battle/pilots/states/SearchTargetState.h"
#include "game/battle/pilots/tactics/AIMoveStateParamMgr.h"
#include "game/battle/pilots/tactics/AIMs_etc_leftCross.h"
#include "game/battle/pilots/tactics/AIMs_mid.h"
#include "game/battle/pilots/tactics/AIMs_near_leftCircle.h"
#include "game/battle/pilots/tactics/AIMs_near_leftFlee.h"
#include "game/battle/pilots/tactics/AIMs_near_leftSpiral.h"

using namespace engine;

namespace {

/// Near the target each kind has a class of its own. Those further away differ only in their parameters.
std::unique_ptr<AIMoveStateBeta> NewManoeuvre(AIMoveStateType type) {
    using enum AIMoveStateType;
    switch (type) {
        case near_leftCircle:
            return std::make_unique<AIMs_near_leftCircle>();
        case near_leftSpiral:
            return std::make_unique<AIMs_near_leftSpiral>();
        case near_leftFlee:
            return std::make_unique<AIMs_near_leftFlee>();
        case near_rightCircle:
            return std::make_unique<AIMs_near_rightCircle>();
        case near_rightSpiral:
            return std::make_unique<AIMs_near_rightSpiral>();
        case near_rightFlee:
            return std::make_unique<AIMs_near_rightFlee>();
        case etc_leftCross:
            return std::make_unique<AIMs_etc_leftCross>();
        case etc_rightCross:
            return std::make_unique<AIMs_etc_rightCross>();
        // The middle types are recognised by their place in the enum, so a new one has to stand
        // between mid_leftHoriz and mid_downOut. Whatever falls outside becomes an AIMs_far.
        default:
            if (type >= mid_leftHoriz && type <= mid_downOut) return std::make_unique<AIMs_mid>();
            return std::make_unique<AIMs_far>();
    }
}

}  // namespace

AIStateMachine::AIStateMachine(AIEntity* ownerEntity)
    : _ownerEntity(ownerEntity),
      _searchTargetState(std::make_unique<SearchTargetState>()),
      _fireCannonState(std::make_unique<CannonFireState>()),
      _fireMissileState(std::make_unique<MissileFireStateAI>()) {}

// Defined here because the header only declares AIMoveStateBeta, and the map's unique_ptr needs
// the complete type to delete it.
AIStateMachine::~AIStateMachine() = default;

void AIStateMachine::EnterAllGlobalState() {
    for (const auto& state : _globalStateList) state->AIEnter(_ownerEntity);
}

void AIStateMachine::machineExcute() {
    const auto claims = [this](const auto& state) { return state->AIExcute(_ownerEntity); };
    // any_of stops at the first state that claims the frame, so those after it don't run at all.
    // _currentState is read after that, so a state that a watcher has just switched to runs in
    // this same frame.
    if (!std::ranges::any_of(_globalStateList, claims) && _currentState)
        _currentState->AIExcute(_ownerEntity);
}

// The state must not be null. Changing to the state that is already current exits and enters it
// again, which restarts it.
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
    if (!target || !param || !param->keepTrend || param->symStateType == AIMoveStateType::unknown)
        return type;
    // The side is 2 when the plane's nose points toward the target's right, otherwise 1, to be
    // compared with dirFlag.
    const int side = Vector3::Dot(_ownerEntity->AIObj->Forward(), target->Right()) > 0 ? 2 : 1;
    const bool keeps =
        Random::Shared().Chance(AIMoveStateParamMgr::Inst()->GetAiKeepDirProb(_ownerEntity->intelligent));
    // Example: with side 2 and dirFlag 1, a pilot who keeps his direction gets the mirror image,
    // and one who doesn't gets the type that was asked for. With dirFlag 2 it is the other way
    // round.
    return keeps == (param->dirFlag == side) ? type : param->symStateType;
}

AIMoveStateBeta* AIStateMachine::GetOrCreateMoveState(AIMoveStateType type) {
    auto& state = _moveStateDic[type];
    if (!state) state = CreateMoveState(type);
    return state.get();
}

std::unique_ptr<AIMoveStateBeta> AIStateMachine::CreateMoveState(AIMoveStateType type) {
    // The map files the replacement under unknown, so a machine logs this once and then reuses it.
    if (type == AIMoveStateType::unknown) {
        Log::Error("invalid state: " + ToText(type));
        type = AIMoveStateType::far_leftHorizIn;
    }
    auto state = NewManoeuvre(type);
    state->InitMoveState(type);
    return state;
}
