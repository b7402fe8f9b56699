/*
 * Fits an officer's stage into the boss mission that it builds on. InitLevelData passes the
 * stage's waves, time and boss name to the base, and the other overrides add a partner, the
 * officer's talk and an event for each passed wave.
 */
#include "game/battle/missions/OfficerMissionCtl.h"

#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/OfficerTalk.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/common/LanguageManager.h"
#include "game/config/GameModeHelper.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

const Map_BasicLevelData* OfficerMissionCtl::InitLevelData() {
    _levelData = GameModeHelper::GetOfficerStage(GameMode, MissionID());
    if (!_levelData) return nullptr;
    _rules.time = _levelData->time;
    _waveList = &_levelData->waveList;
    _bossName = LocalizeUtils::GetGameModeName(GameMode);
    // The caller gets a pointer to a member, which lives as long as the controller. Only its time
    // is filled in, so rewardScale keeps its default of 1.
    return &_rules;
}

void OfficerMissionCtl::Begin() {
    MapCtl_Boss::Begin();
    if (_levelData->collaborate > 0) CallLater({this, &OfficerMissionCtl::CreatePartner}, 5);
}

/// The stage says which category of plane may fly, so it is often not the plane in the hangar.
void OfficerMissionCtl::CreatePlayer() { MapCtl_Boss::CreatePlayer(Photon::GameRoomMgr::ChosenPlane(), 1); }

void OfficerMissionCtl::CreatePartner() {
    // Borrows an attacker's starting place and heading; the camp set below is what puts the robot
    // on another side.
    UnitPos partner = Attacker(SpecificType::RobotPlanes, OfficerMissionLevelData::PartnerGrade, 1);
    partner.unitCode = "S08";
    partner.camp = Camp::Blue;
    partner.alias = LanguageManager::GetValue("Wingman");
    Game::CloudContainer().CreateUnit(partner);
}

void OfficerMissionCtl::CreateBoss() {
    MapCtl_Boss::CreateBoss();
    const OfficerTalk talk(GameMode, MissionID());
    // Being a routine, the talk is cut off when Finish stops the routines.
    StartRoutine(Talk(talk.lines, talk.figure));
}

void OfficerMissionCtl::PassWave() {
    // The event takes the wave's number first, since the base may change _currentWave.
    BattleEventsCollector::Inst()->AddEvent_PassWave(_currentWave);
    MapCtl_Boss::PassWave();
}
