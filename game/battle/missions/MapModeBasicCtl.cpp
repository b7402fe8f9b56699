#include "game/battle/missions/MapModeBasicCtl.h"

#include "game/battle/ground/EtcUnitAttrMgr.h"
#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/pilots/AIPlaneAttrMgr.h"
#include "game/battle/pilots/INpcAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/BirthPointMgr.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

void MapModeBasicCtl::Start() {
    Messenger::AddListener(MessengerName::MSG_AIDestroyByMission, this,
                           &MapModeBasicCtl::OnAIDestroyByMission);
    Messenger::AddListener(MessengerName::MSG_AIDestroy, this, &MapModeBasicCtl::OnAIDestroy);
    Messenger::AddListener(MessengerName::MSG_PlayerDestroy, this, &MapModeBasicCtl::OnPlayerDestroy);
    Messenger::AddListener(MessengerName::MSG_Surrender, this, &MapModeBasicCtl::OnSurrender);
    MissionStart();
}

void MapModeBasicCtl::OnDestroyed() {
    Messenger::RemoveListener(MessengerName::MSG_AIDestroyByMission, this,
                              &MapModeBasicCtl::OnAIDestroyByMission);
    Messenger::RemoveListener(MessengerName::MSG_AIDestroy, this, &MapModeBasicCtl::OnAIDestroy);
    Messenger::RemoveListener(MessengerName::MSG_PlayerDestroy, this, &MapModeBasicCtl::OnPlayerDestroy);
    Messenger::RemoveListener(MessengerName::MSG_Surrender, this, &MapModeBasicCtl::OnSurrender);
}

void MapModeBasicCtl::MissionStart() {
    BaseMissionController::MissionStart();
    _basicLevelData = InitLevelData();
    if (!_basicLevelData) {
        Log::Error("no mission of this level: " + std::to_string(MissionID()), this);
        return MissionFailed();
    }
    CreatePlayer();
    FightTimeMgr::Inst()->Timing(static_cast<float>(_basicLevelData->time));
    BattlefieldMsgNotifier::Inst()->RepeatUpdateDisplayTime();
    Begin();
}

void MapModeBasicCtl::Update() {
    if (FightTimeMgr::Inst()->IsTimeOut()) Timeout();
}

void MapModeBasicCtl::CreatePlayer(int lifeCount) {
    CreatePlayer(PlaneRecordMgr::Inst()->CurrentPlane(), lifeCount);
}

void MapModeBasicCtl::CreatePlayer(const Text& planeCode, int lifeCount) {
    const BirthPointMgr* places = BirthPointMgr::Inst();
    Game::CloudContainer().CreatePlayerPlane(planeCode, CannonRecordMgr::Inst()->GetActiveWeaponTrim(),
                                             MissileRecordMgr::Inst()->GetActiveWeaponTrim(),
                                             places->GetPlayerPoint(GameMode, terrain),
                                             places->GetPlayerAngle(GameMode, terrain), lifeCount);
}

UnitPos MapModeBasicCtl::Attacker(SpecificType type, int grade, int idxInWave) const {
    const Vector3 player = BattlefieldUnitsMgr::Inst()->PlayerPosition();
    UnitPos unit(type, grade);
    unit.position = BirthPointMgr::Inst()->GetAIPoint(player, GameMode, idxInWave);
    unit.angle = Quaternion::LookRotation(player - unit.position).EulerAngles();
    return unit;
}

void MapModeBasicCtl::CreateAttacker(int grade, int idxInWave) {
    Game::CloudContainer().CreateUnit(Attacker(SpecificType::Planes, grade, idxInWave));
}

float MapModeBasicCtl::FirstWaveDelay() {
    return BattlefieldMsgNotifier::FirstWaveWaitTime() + BattlefieldMsgNotifier::InfoTotalTime() +
           BattlefieldMsgNotifier::WaveStartDelayTime();
}

void MapModeBasicCtl::ShowGameMode() {
    BattlefieldMsgNotifier::Inst()->DelayShowGameMode(MissionBriefing::GetName(GameMode, MissionID()),
                                                      MissionBriefing::GetGoal(GameMode, MissionID()));
}

void MapModeBasicCtl::RewardAfterAiDestroy(const UnitManager* unit) {
    if (!unit || !isFighting) return;
    const float gold = _basicLevelData->rewardScale * static_cast<float>(RecordKill(unit));
    if (gold >= 1) BattlefieldMsgNotifier::Inst()->DisplayRewardGold(static_cast<int>(gold));
}

/// Notes a kill. Answers its gold, before the mission's scale.
int MapModeBasicCtl::RecordKill(const UnitManager* unit) {
    const auto* pilot = dynamic_cast<const INpcAction*>(unit->Action.Get());
    const int grade = pilot ? pilot->GetGrade() : 0;
    BattleEventsCollector* events = BattleEventsCollector::Inst();
    if (unit->UnitType == UnitType::AIPlane) {
        events->AddEvent_UnitDestroy_AIPlane(grade);
        return AIPlaneAttrMgr::Inst()->GetAIPlaneGold(grade);
    }
    switch (unit->SpecificType) {
        case SpecificType::Pilotless:
            events->AddEvent_UnitDestroy_Pilotless(grade);
            return AIPlaneAttrMgr::Inst()->GetAIPlaneGold(grade);
        case SpecificType::BalloonBomb:
            events->AddEvent_UnitDestroy_BalloonBomb(grade);
            break;
        case SpecificType::AAGun:
            events->AddEvent_UnitDestroy_AAGun(grade);
            break;
        case SpecificType::AAMissile:
            events->AddEvent_UnitDestroy_AAMissile(grade);
            break;
        case SpecificType::RadarUnit:
            events->AddEvent_UnitDestroy_RadarUnit(grade);
            break;
        default:
            return 0;
    }
    return EtcUnitAttrMgr::Inst()->GetKillEtcUnitRewardGold(unit->SpecificType, grade);
}

/// Ends the battle, unless it has ended already.
void MapModeBasicCtl::Finish(GameResult result) {
    if (!isFighting) return;
    isFighting = false;
    fightStatus->GameResult = result;
    BattleEventsCollector::Inst()->AddEvent_MissionResult(result);
    CancelCalls();
    StopRoutines();
    battleMgr->CalcGameResult_Local();
    SetEnabled(false);
}
