/*
 * Fits a stage against Colonel Sato into MapCtl_Boss: it supplies the time, waves and boss's name,
 * and adds a partner, the colonel's words and an event for each wave passed. InitLevelData has to
 * succeed first, since the other steps read _levelData.
 */
#include "game/battle/missions/GameCtl_ColSato_Backup.h"

#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/net/CloudContainer.h"
#include "game/config/CfgDataCollection.h"
#include "game/settings/LanguageManager.h"
#include "game/tutorial/StoryDramaMgr.h"

const Map_BasicLevelData* GameCtl_ColSato_Backup::InitLevelData() {
    _levelData = CfgDataCollection::GetColSatoMissionCfgData().GetLevelData(MissionID());
    if (!_levelData) return nullptr;
    // Only the time is copied; the waves are pointed to within the configuration, which must stay
    // loaded.
    _rules.time = _levelData->time;
    _waveList = &_levelData->waveList;
    _bossName = LanguageManager::GetValue("ColSato");
    return &_rules;
}

void GameCtl_ColSato_Backup::Begin() {
    MapCtl_Boss::Begin();
    if (_levelData->collaborate > 0) CallLater({this, &GameCtl_ColSato_Backup::CreatePartner}, 5);
}

void GameCtl_ColSato_Backup::CreatePartner() {
    constexpr int Grade = 4444;  // the computer's weakest: the player is to be the hero
    UnitPos partner = Attacker(SpecificType::RobotPlanes, Grade, 1);
    partner.unitCode = "S08";
    partner.camp = Camp::Blue;
    partner.alias = LanguageManager::GetValue("Wingman");
    Game::CloudContainer().CreateUnit(partner);
}

void GameCtl_ColSato_Backup::CreateBoss() {
    MapCtl_Boss::CreateBoss();
    StartRoutine(Talk(StoryDramaMgr::Inst()->GetDrama_ColSato(MissionID()), FigureTextureEnum::ColSatoSmall));
}

void GameCtl_ColSato_Backup::PassWave() {
    // Noted before the base class acts, so that the event carries the number of the wave just
    // passed.
    BattleEventsCollector::Inst()->AddEvent_PassWave(_currentWave);
    MapCtl_Boss::PassWave();
}
