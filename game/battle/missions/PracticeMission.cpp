/*
 * Runs a small battle that is decided by two countdowns. MissionStart creates the player and then
 * the enemies; afterwards the destroy messages lower _lives and _enemies, and the first to reach
 * zero settles the result in Finish. The listeners come and go with the controller being enabled
 * and disabled.
 */
#include "game/battle/missions/PracticeMission.h"

#include <algorithm>

#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/BirthPointMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitPos.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

void PracticeMission::MissionStart() {
    BaseMissionController::MissionStart();
    FightTimeMgr::Inst()->Timing();
    // The player comes before the enemies, since CreateEnemy asks for his position to place them.
    CreatePlayer();
    for (int place = 0; place < _enemies; ++place) CreateEnemy(place);
}

void PracticeMission::OnEnabled() {
    Messenger::AddListener(MessengerName::MSG_PlayerDestroy, this, &PracticeMission::OnPlayerDestroy);
    Messenger::AddListener(MessengerName::MSG_AIDestroyByMission, this, &PracticeMission::OnEnemyDestroy);
    Messenger::AddListener(MessengerName::MSG_Surrender, this, &PracticeMission::OnSurrender);
}

// Has to mirror OnEnabled, or a message could still reach this object through a listener left
// behind.
void PracticeMission::OnDisabled() {
    Messenger::RemoveListener(MessengerName::MSG_PlayerDestroy, this, &PracticeMission::OnPlayerDestroy);
    Messenger::RemoveListener(MessengerName::MSG_AIDestroyByMission, this, &PracticeMission::OnEnemyDestroy);
    Messenger::RemoveListener(MessengerName::MSG_Surrender, this, &PracticeMission::OnSurrender);
}

void PracticeMission::CreatePlayer() {
    const BirthPointMgr* places = BirthPointMgr::Inst();
    // Runs again for each further life and passes on the lives that are left: 3 at first, then 2,
    // then 1.
    Game::CloudContainer().CreatePlayerPlane(
        PlaneRecordMgr::Inst()->CurrentPlane(), CannonRecordMgr::Inst()->GetActiveWeapon(),
        MissileRecordMgr::Inst()->GetActiveWeapon(), places->GetPlayerPoint(GameMode, terrain),
        places->GetPlayerAngle(GameMode, terrain), _lives);
}

void PracticeMission::CreateEnemy(int place) {
    // The mission's number serves as the grade, but 0 or less is raised to 1.
    UnitPos enemy(SpecificType::Planes, std::max(MissionID(), 1));
    enemy.position =
        BirthPointMgr::Inst()->GetAIPoint(BattlefieldUnitsMgr::Inst()->PlayerPosition(), GameMode, place);
    Game::CloudContainer().CreateUnit(enemy);
}

void PracticeMission::OnPlayerDestroy() {
    if (!isFighting) return;
    // Counts down before comparing: the first two losses leave 2 and 1 and bring a new plane, the
    // third leaves 0 and loses.
    if (--_lives > 0)
        CallLater({this, &PracticeMission::CreatePlayer}, 3);
    else
        Finish(GameResult::Lose);
}

void PracticeMission::OnEnemyDestroy(UnitManager*) {
    // The countdown sits behind isFighting, so a kill reported after the end changes nothing.
    if (isFighting && --_enemies == 0) Finish(GameResult::Win);
}

void PracticeMission::Finish(GameResult result) {
    isFighting = false;
    fightStatus->GameResult = result;
    BattleEventsCollector::Inst()->AddEvent_MissionResult(result);
    battleMgr->CalcGameResult_Local();
}
