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
    BattlefieldMsgNotifier::Inst()->ShowProgress(0, "Icon_Wave", 0, MaxWave());
    ShowGameMode();
    CallLater({this, &MapCtl_Survival::NextWave}, FirstWaveDelay());
}

void MapCtl_Survival::NextWave() {
    ++_currentWave;
    BattlefieldMsgNotifier::Inst()->ShowProgress(0, "Icon_Wave", _currentWave, MaxWave());
    AnnounceWave();
}

void MapCtl_Survival::AnnounceWave() {
    BattlefieldMsgNotifier::Inst()->ShowWaveInfo(_currentWave, 0);
    CallLater({this, &MapCtl_Survival::CreateAI}, 0.5f);
}

void MapCtl_Survival::CreateAI() {
    int place = 0;
    for (const AiWaveUnit& unit : (*_waveList)[_currentWave - 1].unitList)
        for (int i = 0; i < unit.amount; ++i) CreateAttacker(unit.level, ++place);
}

void MapCtl_Survival::OnAIDestroy() {
    if (!isFighting || BattlefieldUnitsMgr::Inst()->IsPlayerEnemyExist()) return;
    if (IsLastWave()) return MissionCompleted();
    using Notifier = BattlefieldMsgNotifier;
    const float pause = Notifier::XpTotalTime() + Notifier::WaveFixedWaitTime();
    Notifier::Inst()->ShowWaveCompeleteInfo(_currentWave, pause);
    CallLater({this, &MapCtl_Survival::NextWave},
              pause + Notifier::InfoTotalTime() + Notifier::WaveStartDelayTime());
}
