/*
 * Places a mission's ground targets and then sends planes, whose replacements all come out of one
 * fixed stock. InitLevelData finds the row that the other methods read, so it has to run before
 * Begin. The opening routine places the targets before the planes, because the first target's
 * position decides where the planes are born.
 */
#include "game/battle/missions/MapCtl_AirRaid.h"

#include "game/battle/ground/EtcUnitCoordMgr.h"
#include "game/battle/hud/TextManager.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/missions/Map_AirRaidUnitCoordMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/BirthPointMgr.h"

using namespace engine;

namespace {

const char* Icon(SpecificType target) { return StandsOnGround(target) ? UnitIcon(target) : "Icon_Score"; }

}  // namespace

const Map_BasicLevelData* MapCtl_AirRaid::InitLevelData() {
    return _levelData = Map_AirRaidDataMgr::Inst()->GetAirRaidData(MissionID());
}

void MapCtl_AirRaid::Begin() {
    _restAiPlaneAmt = _levelData->aiPlaneMaxAmt;
    for (const auto& [type, amount] : _levelData->tagetAmt) AddGoal(Icon(type), amount, type);
    StartRoutine(CreateInitAi());
}

Routine MapCtl_AirRaid::CreateInitAi() {
    co_await Seconds(FirstWaveDelay());
    co_await CreateEtcAI();
    // The stock is checked as well: with aiPlaneInitAmt 5 and aiPlaneMaxAmt 3, only three planes
    // come.
    for (int i = 1; i <= _levelData->aiPlaneInitAmt && _restAiPlaneAmt > 0; ++i) {
        CreateOneAiPlane(i);
        co_await EndOfFrame();
    }
}

Routine MapCtl_AirRaid::CreateEtcAI() {
    for (const auto* pack : Map_AirRaidUnitCoordMgr::Inst()->GetEtcUnitPackList(MissionID())) {
        for (const int place : pack->GetCoordIdxList(terrain)) {
            if (place < 1) continue;
            const Coord coord = EtcUnitCoordMgr::Inst()->GetUnitCoord(terrain, pack->unitType, place);
            // Only the first target placed sets this point, since it is no longer zero for those
            // after it.
            if (_aiBasePoint == Vector3::Zero) _aiBasePoint = coord.position;
            UnitPos unit(pack->unitType, pack->unitLev);
            unit.position = coord.position;
            unit.angle = coord.angle;
            // Units whose kind is not among the goals are placed too, but without the flag.
            unit.unitFlag = _levelData->tagetAmt.contains(pack->unitType);
            Game::CloudContainer().CreateUnit(unit);
            co_await Seconds(0.1f);
        }
    }
}

void MapCtl_AirRaid::CreateOneAiPlane(int idxInWave) {
    --_restAiPlaneAmt;
    UnitPos plane(SpecificType::Planes, _levelData->aiPlaneLev);
    plane.position = BirthPointMgr::Inst()->GetAIPoint(_aiBasePoint, GameMode, 0, idxInWave);
    plane.angle = Quaternion::LookRotation(BattlefieldUnitsMgr::Inst()->PlayerPosition() - plane.position)
                      .EulerAngles();
    Game::CloudContainer().CreateUnit(plane);
}

void MapCtl_AirRaid::CreateAiPlaneDelay() {
    // Checked when the delay is over, not when the plane falls: if two planes fall while one is
    // left in stock, both calls run and the second finds nothing.
    if (_restAiPlaneAmt < 1) return;
    CreateOneAiPlane(1);
    TextManager::Inst()->ShowNewEnemyComing();
}

void MapCtl_AirRaid::OnAIDestroyByMission(UnitManager* unit) {
    MapModeBasicCtl::OnAIDestroyByMission(unit);
    Count(unit->SpecificType);
    if (isFighting && unit->SpecificType == SpecificType::Planes)
        CallLater({this, &MapCtl_AirRaid::CreateAiPlaneDelay}, ReviveTime);
}
