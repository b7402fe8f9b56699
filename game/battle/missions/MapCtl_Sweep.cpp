/*
 * Runs a hunt in which fallen units are replaced after a delay, mostly by the other kind.
 * FirstWave creates the planes and then the balloons; after that each destroyed unit leaves its
 * kind in a queue, and CreateAfterAIDestroy takes it out to choose what comes next. Limits are
 * checked against the units then on the field.
 */
#include "game/battle/missions/MapCtl_Sweep.h"

#include "engine/maths/Random.h"
#include "game/battle/hud/TextManager.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/BirthPointMgr.h"

using namespace engine;

namespace {

const BattlefieldUnitsMgr& Field() { return *BattlefieldUnitsMgr::Inst(); }

int CountEnemies(SpecificType type) {
    return static_cast<int>(std::ranges::count_if(Field().GetAllUnits(), [type](const auto& unit) {
        return unit->Camp != Field().PlayerCamp() && unit->SpecificType == type;
    }));
}

bool IsValidBalloonBombBirthPoint(const Vector3& point) {
    return std::ranges::none_of(Field().GetAllUnits(), [&point](const auto& unit) {
        // Squares are compared, which saves a root: an enemy 150 away blocks the point, as 22500
        // is less than 40000. Units of the player's camp do not block it.
        constexpr float Room = 200;
        return unit->Camp != Field().PlayerCamp() &&
               (unit->Object()->Position() - point).SquaredLength() < Room * Room;
    });
}

Vector3 GetBalloonBombBirthPoint() {
    const auto points = BirthPointMgr::Inst()->GetNearbyPositionList(Field().PlayerPosition(), 2000);
    const auto free = std::ranges::find_if(points, IsValidBalloonBombBirthPoint);
    Random& random = Random::Shared();
    // The end of the list must not be read, so a random point steps in when no nearby one is free.
    // That point is not checked for room; it is only shifted by up to 500 along x and z.
    Vector3 point = free != points.end() ? *free : BirthPointMgr::Inst()->GetRandomPoint();
    if (free == points.end()) {
        Log::Error("未找到合适的气球炸弹生成点");
        point.x += random.Range(-500.0f, 500.0f);
        point.z += random.Range(-500.0f, 500.0f);
    }
    point.y += random.Range(-150.0f, 150.0f);
    return point;
}

}  // namespace

const Map_BasicLevelData* MapCtl_Sweep::InitLevelData() {
    return _sweepData = Map_SweepDataMgr::Inst()->GetSweepData(MissionID());
}

void MapCtl_Sweep::Begin() {
    AddGoal(UnitIcon(SpecificType::BalloonBomb), _sweepData->killTgtAmt);
    StartRoutine(FirstWave());
}

Routine MapCtl_Sweep::FirstWave() {
    co_await Seconds(FirstWaveDelay());
    for (int i = 0; i < _sweepData->aiPlaneAmt1; ++i) {
        CreateAiPlane();
        co_await NextFrame();
    }
    for (int i = 0; i < _sweepData->tgtAmt1; ++i) {
        CreateBalloon();
        co_await NextFrame();
    }
}

void MapCtl_Sweep::CreateAiPlane() { CreateAttacker(_sweepData->aiPlaneLev, Field().EnemyUnitCount()); }

void MapCtl_Sweep::CreateBalloon() {
    UnitPos balloon(SpecificType::BalloonBomb, _sweepData->tgtLev);
    balloon.position = GetBalloonBombBirthPoint();
    balloon.unitFlag = 1;
    Game::CloudContainer().CreateUnit(balloon);
}

void MapCtl_Sweep::OnAIDestroyByMission(UnitManager* unit) {
    MapModeBasicCtl::OnAIDestroyByMission(unit);
    // Counting goes by the flag, which CreateBalloon sets, and not by the kind of unit.
    if (BattleManager::IsFlagTarget(unit)) Count();
    if (!isFighting) return;
    // One entry goes in for each call scheduled and each call takes one out, so the queue is not
    // empty when the call runs.
    _destroyAiTypeQueue.push_back(unit->SpecificType);
    CallLater({this, &MapCtl_Sweep::CreateAfterAIDestroy}, ReviveTime);
}

/// Replaces a plane with a balloon and a balloon with a plane, as long as there are not too many of them.
void MapCtl_Sweep::CreateAfterAIDestroy() {
    const bool wasPlane = _destroyAiTypeQueue.front() == SpecificType::Planes;
    _destroyAiTypeQueue.pop_front();
    // With tgtAmt2 4 and aiPlaneAmt2 6, a fallen plane becomes a balloon while there are 3
    // balloons. With 4 balloons a plane comes instead, if there are fewer than 6. A fallen balloon
    // becomes a plane, but another balloon when 6 planes are there.
    const bool canBeBalloon = wasPlane && CountEnemies(SpecificType::BalloonBomb) < _sweepData->tgtAmt2;
    if (canBeBalloon || CountEnemies(SpecificType::Planes) >= _sweepData->aiPlaneAmt2) return CreateBalloon();
    CreateAiPlane();
    TextManager::Inst()->ShowNewEnemyComing();
}
