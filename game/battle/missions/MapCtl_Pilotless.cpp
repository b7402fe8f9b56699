/*
 * Keeps two kinds of enemies on the field, each with its own Targets record of how many bear a
 * mark. Marked enemies count towards the goals, but unmarked ones are replaced as well, each by
 * one of its own kind. InitLevelData fills both records, so it has to run before Begin.
 */
#include "game/battle/missions/MapCtl_Pilotless.h"

#include "game/battle/hud/TextManager.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

using namespace engine;

const Map_BasicLevelData* MapCtl_Pilotless::InitLevelData() {
    const Map_PilotlessData* level = _levelData = Map_PilotlessDataMgr::Inst()->GetPilotlessData(MissionID());
    if (!level) return nullptr;
    // The values follow the order of the fields in Targets; alive is left out and starts at 0.
    _planes = {SpecificType::Planes, level->aiPlaneLev, level->aiTgtPlaneInitAmt, level->aiTgtPlaneMaxAmt};
    _drones = {SpecificType::Pilotless, level->pilotlessPlaneLev, level->pilotlessTgtInitAmt,
               level->pilotlessTgtMaxAmt};
    return level;
}

void MapCtl_Pilotless::Begin() {
    AddGoal(UnitIcon(SpecificType::Planes), _levelData->targetPlaneAmt, SpecificType::Planes);
    AddGoal(UnitIcon(SpecificType::Pilotless), _levelData->targetPilotlessAmt, SpecificType::Pilotless);
    StartRoutine(CreateFirstWave());
}

Routine MapCtl_Pilotless::CreateFirstWave() {
    co_await Seconds(FirstWaveDelay());
    for (int i = 0; i < _levelData->aiPlaneAmt; ++i) {
        // The first ones get the marks: with aiPlaneAmt 5 and marksAtFirst 2, planes one and two
        // are marked and the other three are not, provided none falls meanwhile.
        CreateOne(_planes, _planes.alive < _planes.marksAtFirst);
        co_await NextFrame();
    }
    for (int i = 0; i < _levelData->pilotlessPlaneAmt; ++i) {
        CreateOne(_drones, _drones.alive < _drones.marksAtFirst);
        co_await NextFrame();
    }
}

void MapCtl_Pilotless::CreateOne(Targets& targets, bool isMarked) {
    UnitPos unit = Attacker(targets.type, targets.grade, BattlefieldUnitsMgr::Inst()->EnemyUnitCount());
    unit.unitFlag = isMarked;
    targets.alive += isMarked;
    Game::CloudContainer().CreateUnit(unit);
}

/// Adds new enemies. No more of them get a mark than the player still has to shoot down.
void MapCtl_Pilotless::Replace(Targets& targets) {
    // With marksAtOnce 3, one plane still to shoot down and one marked plane alive, the limit is 1
    // and the new plane comes unmarked.
    CreateOne(targets, targets.alive < std::min(targets.marksAtOnce, Left(targets.type)));
    TextManager::Inst()->ShowNewEnemyComing();
}

void MapCtl_Pilotless::OnAIDestroyByMission(UnitManager* unit) {
    MapModeBasicCtl::OnAIDestroyByMission(unit);
    const bool isDrone = unit->SpecificType == SpecificType::Pilotless;
    if (BattleManager::IsFlagTarget(unit)) {
        // Lowered at once, so that Replace finds the mark free when it runs after the delay.
        --(isDrone ? _drones : _planes).alive;
        Count(unit->SpecificType);
    }
    if (isFighting)
        CallLater({this, isDrone ? &MapCtl_Pilotless::ReplaceDrone : &MapCtl_Pilotless::ReplacePlane},
                  ReviveTime);
}
