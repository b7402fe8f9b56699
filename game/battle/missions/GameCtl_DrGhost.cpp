/*
 * Builds Doctor Ghost's endless-looking battle on MapCtl_Boss: all waves are collected at the
 * start, and the grade of the boss and his words are looked up by the current wave. The rules keep
 * their defaults.
 */
#include "game/battle/missions/GameCtl_DrGhost.h"

#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/LanguageManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/tutorial/StoryDramaMgr.h"

using namespace engine;

const Map_BasicLevelData* GameCtl_DrGhost::InitLevelData() {
    const DrGhostMissionCfgData& mission = CfgDataCollection::GetDrGhostMissionCfgData();
    // Waves are numbered from 1, the list from 0: wave 1 lies at index 0. A second call would
    // append them all again.
    for (int wave = 1; wave <= mission.MaxWave(); ++wave) _waves.push_back(mission.GetWaveData(wave)->wave);
    _waveList = &_waves;
    _bossName = LanguageManager::GetValue("DrGhost");
    return &_rules;
}

const DrGhostMissionWave& GameCtl_DrGhost::Wave() const {
    return *CfgDataCollection::GetDrGhostMissionCfgData().GetWaveData(_currentWave);
}

/// The player does not learn how many waves there are.
void GameCtl_DrGhost::ShowWave(int wave) const {
    BattlefieldMsgNotifier::Inst()->ShowFightStatus(0, "Icon_Wave", std::to_string(wave));
}

void GameCtl_DrGhost::CreateAI() {
    MapCtl_Boss::CreateAI();
    if (BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist()) return;
    Log::Warning(Format("DrGhost {0}  did not config NPC!", _currentWave));
    // With no enemy to shoot down, nothing would end this wave, so its end is reported by hand.
    OnAIDestroy();
}

void GameCtl_DrGhost::CreateBoss() {
    MapCtl_Boss::CreateBoss();
    StartRoutine(
        Talk(StoryDramaMgr::Inst()->GetDrama_DrGhostWave(_currentWave), FigureTextureEnum::InfiniteSmall));
}

void GameCtl_DrGhost::PassWave() {
    BattleEventsCollector::Inst()->AddEvent_PassWave(_currentWave);
    // Goes straight to the next wave, without the base class's PassWave.
    AwaitNextWave();
}
