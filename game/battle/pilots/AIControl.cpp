/*
 * Runs the computer's pilot of one plane. Init builds a new AIEntity with its global states;
 * SetIntelligent has to follow, as it fills in the abilities and starts the first move state. On
 * the master device, Update lets the state machine decide and then moves the plane forward at its
 * present speed. When the master changes, the plane's turn is shifted between root and model, so
 * that it looks the same.
 */
#include "game/battle/pilots/AIControl.h"

#include "engine/scene/Time.h"
#include "game/battle/combat/MissileTrace.h"
#include "game/battle/flight/EnterAnimMgr.h"
#include "game/battle/net/RoomClient.h"
#include "game/battle/pilots/AIPlaneAction.h"
#include "game/battle/pilots/states/AdjustSpeedState.h"
#include "game/battle/pilots/states/AvoidObstacleState.h"
#include "game/battle/pilots/states/AvoidOutRangeState.h"
#include "game/battle/pilots/states/AvoidTerrianByHeightState.h"
#include "game/battle/pilots/states/InMovieState.h"
#include "game/battle/pilots/states/TargetNullStateSingle.h"
#include "game/battle/pilots/tactics/AIAerobaticState.h"
#include "game/battle/pilots/tactics/AIMoveStateBeta.h"
#include "game/battle/units/UnitProperty.h"
#include "game/common/Messenger.h"
#include "game/common/TimeEx.h"

using namespace engine;

void AIControl::OnFilled() {
    if (!Keeper) Keeper = Object()->Get<AIPlaneHierarchyKeeper>();
}

void AIControl::OnCreated() { Listen(MessengerName::MSG_MissileGone, &AIControl::OnMissileGone); }

void AIControl::Init() {
    _entity = Make<AIEntity>(Keeper->RootObj());
    // Clears the bank that the last pilot left on the model.
    Keeper->Model->SetLocalRotation({});
    _entity->fighterTF = Keeper->Model;
    _entity->aiPlaneAction = dynamic_cast<AIPlaneAction*>(Keeper->UnitManager->Action.Get());
    AIStateMachine& sm = _entity->sm;
    sm.AddGlobalState(std::make_unique<InMovieState>());
    sm.AddGlobalState(std::make_unique<AvoidObstacleState>());
    sm.AddGlobalState(std::make_unique<AvoidTerrianByHeightState>());
    sm.AddGlobalState(std::make_unique<AvoidOutRangeState>());
    sm.AddGlobalState(std::make_unique<TargetNullStateSingle>());
    // The same test later sets isRobotAI, so the aerobatic state and the abilities agree on the
    // kind of pilot.
    if (FliesLikePlayer())
        sm.AddGlobalState(std::make_unique<AIAerobaticStateRobot>());
    else
        sm.AddGlobalState(std::make_unique<AIAerobaticStateGeneral>());
    sm.AddGlobalState(std::make_unique<AdjustSpeedState>());
    // Comes last, when the entity has its model, its action and the whole list of states.
    sm.EnterAllGlobalState();
}

bool AIControl::FliesLikePlayer() const {
    const SpecificType kind = Keeper->UnitManager->SpecificType;
    return kind == SpecificType::RobotPlanes || kind == SpecificType::BossPlanes;
}

void AIControl::SetIntelligent(int grade) {
    _entity->SetIntelligent(grade, FliesLikePlayer());
    AIMoveStateBeta::SwitchState(_entity);
}

void AIControl::Update() {
    // IsDriving stands last because it also performs the handover. A change of master during a
    // pause is therefore handled at the first update after it.
    if (!_entity || TimeEx::IsPaused() || !IsDriving()) return;
    const Ref<AIEntity> held = _entity;  // what the pilot does may end his plane's life
    _entity->sm.machineExcute();
    const float speed = _entity->aiPlaneAction->PlaneProperty->NowSpeed;
    const bool isBoss = Keeper->UnitManager->SpecificType == SpecificType::BossPlanes;
    // A boss stays in place while the entry animation plays, though his states have already run
    // for this frame.
    if (isBoss && speed > 0 && EnterAnimMgr::IsPlayingNow()) return;
    held->AIObj->Move({0, 0, speed * Time::Delta()});
}

/// Whether this device flies the plane now. The room may get another master at any time.
bool AIControl::IsDriving() {
    const bool isDriving = Photon::RoomClient::Inst()->IsMaster();
    // exchange returns the former value, so the handover runs just on a change. As _isDriving
    // starts as true, a device that isn't the master hands over at its first update.
    if (std::exchange(_isDriving, isDriving) != isDriving) isDriving ? TakeOver() : HandOver();
    return isDriving;
}

/// This device begins to fly a plane that it has only shown so far. Until now the whole plane was turned as
/// its model was seen. A pilot turns the plane, and only banks the model.
void AIControl::TakeOver() {
    // Read before the root turns, since the model turns with it. With a bank of 30 degrees, the
    // root keeps its direction but becomes level, and the model gets the 30 degrees back.
    const Quaternion seen = Keeper->Root->Rotation();
    Keeper->Root->SetRotation(Quaternion::LookRotation(Keeper->Root->Forward()));
    Keeper->Model->SetRotation(seen);
}

void AIControl::HandOver() {
    // The root must take the model's rotation before that is cleared, or the bank would be lost.
    Keeper->Root->SetRotation(Keeper->Model->Rotation());
    Keeper->Model->SetLocalRotation({});
}

void AIControl::SetBeFiring(SceneObject* missile) {
    _entity->isBeFiring = true;
    _entity->beFiringMissileTF = missile;
}

/// Another missile may take over its object.
void AIControl::OnMissileGone(MissileTrace* missile) {
    // Compares objects, so the end of some other missile doesn't make the pilot forget the one
    // that is after him.
    if (_entity && _entity->beFiringMissileTF == missile->Object()) _entity->beFiringMissileTF = nullptr;
}
