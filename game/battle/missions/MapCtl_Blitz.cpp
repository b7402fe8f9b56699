#include "game/battle/missions/MapCtl_Blitz.h"

#include "game/battle/hud/TextManager.h"
#include "game/battle/hud/UnitIcon.h"
#include "game/battle/missions/MapLevelTables.h"

using namespace engine;

const Map_BasicLevelData* MapCtl_Blitz::InitLevelData() {
    const Map_BlitzData* level = Map_BlitzDataMgr::Inst()->GetBlitzData(MissionID());
    if (level) SetSwarm(level->aiLev, level->maxAiAmt, level->tgtAiAmt);
    return level;
}

const Map_BasicLevelData* MapCtl_Defence::InitLevelData() {
    const Map_DefenceData* level = Map_DefenceDataMgr::Inst()->GetDefenceData(MissionID());
    if (level) SetSwarm(level->aiLev, level->maxAiAmt, level->tgtAiAmt);
    return level;
}

void MapCtl_Blitz::SetSwarm(int grade, int atOnce, int toShootDown) {
    _grade = grade;
    _maxAICnt = atOnce;
    _targetAICnt = toShootDown;
}

void MapCtl_Blitz::Begin() {
    AddGoal(UnitIcon(SpecificType::Planes), _targetAICnt);
    StartRoutine(CreateAIFirstWave());
}

Routine MapCtl_Blitz::CreateAIFirstWave() {
    co_await Seconds(FirstWaveDelay());
    for (int i = 1; i <= _maxAICnt; ++i) {
        CreatAI(i);
        co_await NextFrame();
    }
}

bool MapCtl_Blitz::CreatAI(int idxInWave) {
    if (_existAICnt >= _maxAICnt) return false;
    ++_existAICnt;
    CreateAttacker(_grade, idxInWave);
    return true;
}

void MapCtl_Blitz::OnAIDestroy() {
    --_existAICnt;
    Count();
    if (isFighting) CallLater({this, &MapCtl_Blitz::CreatAIAfterAIDestroy}, ReviveTime);
}

void MapCtl_Blitz::CreatAIAfterAIDestroy() {
    if (CreatAI(1)) TextManager::Inst()->ShowNewEnemyComing();
}
