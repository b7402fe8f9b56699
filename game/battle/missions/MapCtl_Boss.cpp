/*
 * Adds a boss to the waves of MapCtl_Survival, whose methods run on the boss row once
 * InitLevelData has pointed _waveList at it. While BossGrade is 0, a wave goes the usual way;
 * otherwise it is announced with the boss's name and created at once.
 */
#include "game/battle/missions/MapCtl_Boss.h"

#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/LanguageManager.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

const Map_BasicLevelData* MapCtl_Boss::InitLevelData() {
    _bossData = Map_BossDataMgr::Inst()->GetBossData(MissionID());
    if (_bossData) _waveList = &_bossData->waveList;
    _bossName = LocalizeUtils::GetBossName(MissionID());
    return _bossData;
}

void MapCtl_Boss::Begin() {
    MapCtl_Survival::Begin();
    // Replaces the 0 that the base has just shown. Only the display changes: _currentWave stays 0
    // until NextWave.
    ShowWave(1);
}

void MapCtl_Boss::AnnounceWave() {
    if (BossGrade() == 0) return MapCtl_Survival::AnnounceWave();
    const Text wave = LanguageManager::GetValue("Wave", _currentWave);
    const Text coming = LanguageManager::GetValue("BossComing", _bossName);
    BattlefieldMsgNotifier::Inst()->ShowGameInfoUseGameModeRes(wave, coming, 0);
    CreateAI();
}

void MapCtl_Boss::CreateAI() {
    MapCtl_Survival::CreateAI();
    if (BossGrade() > 0) CreateBoss();
}

/// The boss comes in level flight.
void MapCtl_Boss::CreateBoss() {
    UnitPos boss = Attacker(SpecificType::BossPlanes, BossGrade(), 1);
    boss.alias = _bossName;
    Vector3 way = BattlefieldUnitsMgr::Inst()->PlayerPosition() - boss.position;
    // Without the height difference the nose points neither up nor down.
    way.y = 0;
    boss.angle = Quaternion::LookRotation(way).EulerAngles();
    Game::CloudContainer().CreateUnit(boss);
}
