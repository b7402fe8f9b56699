/*
 * Keeps up to maxAiAmt enemies on the field and replaces each one that falls, after ReviveTime,
 * while the fight goes on. Both controllers run the same code on _swarm, which InitLevelData has
 * to set before Begin.
 */
#include "game/battle/missions/MapCtl_Blitz.h"

#include "game/battle/hud/TextManager.h"
#include "game/battle/hud/UnitIcon.h"

using namespace engine;

const Map_BasicLevelData* MapCtl_Blitz::InitLevelData() {
    return _swarm = Map_BlitzDataMgr::Inst()->GetBlitzData(MissionID());
}

const Map_BasicLevelData* MapCtl_Defence::InitLevelData() {
    return _swarm = Map_DefenceDataMgr::Inst()->GetDefenceData(MissionID());
}

void MapCtl_Blitz::Begin() {
    AddGoal(UnitIcon(SpecificType::Planes), _swarm->tgtAiAmt);
    StartRoutine(CreateAIFirstWave());
}

Routine MapCtl_Blitz::CreateAIFirstWave() {
    co_await Seconds(FirstWaveDelay());
    for (int i = 1; i <= _swarm->maxAiAmt; ++i) {
        CreatAI(i);
        co_await NextFrame();
    }
}

bool MapCtl_Blitz::CreatAI(int idxInWave) {
    if (_existAICnt >= _swarm->maxAiAmt) return false;
    ++_existAICnt;
    CreateAttacker(_swarm->aiLev, idxInWave);
    return true;
}

void MapCtl_Blitz::OnAIDestroy() {
    --_existAICnt;
    Count();
    if (isFighting) CallLater({this, &MapCtl_Blitz::CreatAIAfterAIDestroy}, ReviveTime);
}

void MapCtl_Blitz::CreatAIAfterAIDestroy() {
    // MapCtl_Defence also refuses once as many enemies live as Left() gives, and then nothing is
    // announced.
    if (CreatAI(1)) TextManager::Inst()->ShowNewEnemyComing();
}
