/*
 * Runs a duel on two scores, which are shown, decide the end and tell how many planes each side
 * has left. A loss raises the other side's score, and a new plane follows after ReviveTime unless
 * that score has reached PlanesEach.
 */
#include "game/battle/missions/MapCtl_Duel.h"

#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/net/CloudContainer.h"
#include "game/display/LocalizeUtils.h"

using namespace engine;

const Map_BasicLevelData* MapCtl_Duel::InitLevelData() {
    return _duelData = Map_DuelDataMgr::Inst()->GetDuelData(MissionID());
}

void MapCtl_Duel::Begin() {
    RefreshFightStatus();
    CallLater({this, &MapCtl_Duel::CreateNPC}, ReviveTime);
}

// With revivalTimes 2 each side has three planes; once the rival has scored, the player's next one
// is created with 3 - 1 = 2.
void MapCtl_Duel::CreatePlayer() { MapModeBasicCtl::CreatePlayer(PlanesEach() - _aiScore); }

void MapCtl_Duel::CreateNPC() {
    UnitPos rival = Attacker(SpecificType::RobotPlanes, _duelData->aiLev, 1);
    rival.unitCode = _duelData->aiID;
    rival.alias = LocalizeUtils::GetPlaneName(_duelData->aiID);
    rival.lifeCount = PlanesEach() - _playerScore;
    Game::CloudContainer().CreateUnit(rival);
}

void MapCtl_Duel::RefreshFightStatus() const {
    BattlefieldMsgNotifier::Inst()->ShowFightStatus(0, "Icon_Score",
                                                    Format("{0}:{1}", _playerScore, _aiScore));
}

void MapCtl_Duel::OnAIDestroy() {
    if (!isFighting) return;
    ++_playerScore;
    RefreshFightStatus();
    // Tested before the next rival is scheduled, so none is created with a lifeCount of 0.
    if (_playerScore >= PlanesEach()) return MissionCompleted();
    CallLater({this, &MapCtl_Duel::CreateNPC}, ReviveTime);
}

void MapCtl_Duel::OnPlayerDestroy() {
    if (!isFighting) return;
    ++_aiScore;
    RefreshFightStatus();
    BattleEventsCollector::Inst()->PlayerPlaneDestroy();
    if (_aiScore >= PlanesEach()) return MissionFailed();
    CallLater({this, &MapCtl_Duel::CreatePlayer}, ReviveTime);
}

// A draw counts as a defeat: 1:1 fails the mission.
void MapCtl_Duel::Timeout() { _playerScore > _aiScore ? MissionCompleted() : MissionFailed(); }
