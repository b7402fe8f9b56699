/*
 * Runs the waves as a cycle: NextWave raises the number and announces it, CreateAI brings the
 * enemies, and OnAIDestroy passes the wave when no enemy is left. PassWave then completes the
 * mission or waits for the next wave. _waveList has to be set before Begin, because MaxWave reads
 * it.
 */
#include "game/battle/missions/MapCtl_Survival.h"

#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/MapLevelTables.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"

const Map_BasicLevelData* MapCtl_Survival::InitLevelData() {
    const Map_SurvivalData* level = Map_SurvivalDataMgr::Inst()->GetSurvivalData(MissionID());
    if (level) _waveList = &level->waveList;
    return level;
}

void MapCtl_Survival::Begin() {
    ShowWave(0);
    CallLater({this, &MapCtl_Survival::NextWave}, FirstWaveDelay());
}

void MapCtl_Survival::ShowWave(int wave) const {
    BattlefieldMsgNotifier::Inst()->ShowProgress(0, "Icon_Wave", wave, MaxWave());
}

void MapCtl_Survival::NextWave() {
    // With an empty list 0 equals 0 here, and the mission is completed without a wave.
    if (IsLastWave()) return MissionCompleted();
    ShowWave(++_currentWave);
    AnnounceWave();
}

void MapCtl_Survival::AnnounceWave() {
    BattlefieldMsgNotifier::Inst()->ShowWaveInfo(_currentWave, 0);
    CallLater({this, &MapCtl_Survival::CreateAI}, 0.5f);
}

void MapCtl_Survival::CreateAI() {
    _isWaveThere = true;
    int place = 0;
    // Waves count from 1 but the list from 0. Places run on through the groups, so groups of 2 and
    // 3 take places 1 to 5.
    for (const AiWaveUnit& unit : (*_waveList)[_currentWave - 1].unitList)
        for (int i = 0; i < unit.amount; ++i) CreateAttacker(unit.level, ++place);
}

/// Friends may also fall between two waves, when nothing is to be counted.
void MapCtl_Survival::OnAIDestroy() {
    if (!isFighting || !_isWaveThere || BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist()) return;
    // Cleared before PassWave, so that another unit falling during the pause cannot pass the same
    // wave twice.
    _isWaveThere = false;
    PassWave();
}

void MapCtl_Survival::PassWave() { IsLastWave() ? MissionCompleted() : AwaitNextWave(); }

void MapCtl_Survival::AwaitNextWave() {
    using Notifier = BattlefieldMsgNotifier;
    const float pause = Notifier::XpTotalTime() + Notifier::WaveFixedWaitTime();
    Notifier::Inst()->ShowWaveCompeleteInfo(_currentWave, pause);
    CallLater({this, &MapCtl_Survival::NextWave},
              pause + Notifier::InfoTotalTime() + Notifier::WaveStartDelayTime());
}
