/*
 * Runs a mission on the world map from its setup to its result. Start subscribes to the battle's
 * messages and goes straight on to MissionStart, which fetches the level row, creates the player,
 * starts the clock and hands over to the subclass in Begin. From then on goals counted up to their
 * amounts lead to a win, while by default the player's death, surrender or the end of time leads
 * to a loss. These paths meet in Finish, and the flag isFighting that it clears also stops further
 * counting and rewards.
 */
#include "game/battle/missions/MapModeBasicCtl.h"

#include "game/battle/hud/BattlefieldMsgNotifier.h"
#include "game/battle/missions/BattleEventsCollector.h"
#include "game/battle/missions/BattleResultCalcSimulator.h"
#include "game/battle/missions/FightTimeMgr.h"
#include "game/battle/missions/MissionBriefing.h"
#include "game/battle/net/CloudContainer.h"
#include "game/battle/pilots/INpcAction.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/battle/units/BirthPointMgr.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"

using namespace engine;

namespace {

// Three kinds of plane share one event, so for these calls only the grade tells them apart. The
// switch has no default: a new SpecificType goes unrecorded until it gets a case here.
void RecordKill(SpecificType unit, int grade) {
    BattleEventsCollector* events = BattleEventsCollector::Inst();
    switch (unit) {
        case SpecificType::Planes:
        case SpecificType::RobotPlanes:
        case SpecificType::BossPlanes:
            return events->AddEvent_UnitDestroy_AIPlane(grade);
        case SpecificType::Pilotless:
            return events->AddEvent_UnitDestroy_Pilotless(grade);
        case SpecificType::BalloonBomb:
            return events->AddEvent_UnitDestroy_BalloonBomb(grade);
        case SpecificType::AAGun:
            return events->AddEvent_UnitDestroy_AAGun(grade);
        case SpecificType::AAMissile:
            return events->AddEvent_UnitDestroy_AAMissile(grade);
        case SpecificType::RadarUnit:
            return events->AddEvent_UnitDestroy_RadarUnit(grade);
        case SpecificType::None:
            return;
    }
}

}  // namespace

void MapModeBasicCtl::Start() {
    // The handlers are in place before MissionStart, so a message sent during the setup already
    // finds them.
    Listen(MessengerName::MSG_AIDestroyByMission, &MapModeBasicCtl::OnAIDestroyByMission);
    Listen(MessengerName::MSG_AIDestroy, &MapModeBasicCtl::OnAIDestroy);
    Listen(MessengerName::MSG_PlayerDestroy, &MapModeBasicCtl::OnPlayerDestroy);
    Listen(MessengerName::MSG_Surrender, &MapModeBasicCtl::OnSurrender);
    MissionStart();
}

void MapModeBasicCtl::MissionStart() {
    BaseMissionController::MissionStart();
    _basicLevelData = InitLevelData();
    if (!_basicLevelData) {
        Log::Error("no mission of this level: " + std::to_string(MissionID()), this);
        // Leaves before the player is created and before Begin runs, since the clock below and the
        // rewards later read the row without another check.
        return MissionFailed();
    }
    CreatePlayer();
    FightTimeMgr::Inst()->Timing(static_cast<float>(_basicLevelData->time));
    BattlefieldMsgNotifier::Inst()->RepeatUpdateDisplayTime();
    ShowGameMode();
    // Comes last, because a subclass may order enemies here at once, and Attacker places them by
    // the player's position.
    Begin();
}

void MapModeBasicCtl::Update() {
    // Timeout can run on several frames while the time is up, so an override has to bear being
    // repeated. The default does, because Finish ignores a second call.
    if (FightTimeMgr::Inst()->IsTimeOut()) Timeout();
}

void MapModeBasicCtl::AddGoal(const Text& icon, int amount, SpecificType target) {
    _goals.push_back({icon, amount, target});
    ShowGoals();
}

void MapModeBasicCtl::Count(SpecificType target) {
    if (!isFighting) return;
    // The condition adds 0 or 1, and its second half caps the count: a goal of 3 goes from 2 to 3
    // with a matching kill, and one more leaves it at 3.
    for (Goal& goal : _goals) goal.done += goal.target == target && goal.done < goal.amount;
    ShowGoals();
    if (IsAccomplished()) MissionCompleted();
}

int MapModeBasicCtl::Left(SpecificType target) const {
    // Takes the first goal with this target, whereas Count advances each match, so the two agree
    // only while targets differ. With an amount of 5 and 2 done, 3 are left.
    const auto goal = std::ranges::find(_goals, target, &Goal::target);
    return goal->amount - goal->done;
}

// An empty list counts as accomplished, so a mission that uses this rule has to add its goals
// before the first Count.
bool MapModeBasicCtl::IsAccomplished() const {
    return std::ranges::all_of(_goals, [](const Goal& goal) { return goal.done >= goal.amount; });
}

void MapModeBasicCtl::ShowGoals() const {
    // A goal's line is its place in the vector, so the order of the AddGoal calls fixes the order
    // on the HUD.
    int line = 0;
    for (const Goal& goal : _goals)
        BattlefieldMsgNotifier::Inst()->ShowProgress(line++, goal.icon, goal.done, goal.amount);
}

void MapModeBasicCtl::CreatePlayer(int lifeCount) {
    CreatePlayer(PlaneRecordMgr::Inst()->CurrentPlane(), lifeCount);
}

// Only the plane can be chosen by the caller; cannon and missile are the active ones in the record
// managers.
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
    // The direction from the unit to the player turns the newcomer towards him, so the position
    // has to be set before the angle.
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
    // The cast gives null for a unit whose action is no INpcAction, and such a unit counts as
    // grade 0.
    const auto* pilot = dynamic_cast<const INpcAction*>(unit->Action.Get());
    const int grade = pilot ? pilot->GetGrade() : 0;
    RecordKill(unit->SpecificType, grade);
    const float gold = _basicLevelData->rewardScale *
                       static_cast<float>(BattleResultCalcSimulator::KillGold(unit->SpecificType, grade));
    // A scale of 2 turns 15 gold into 30. A product below 1 would be cut to 0 by the cast, so
    // nothing is displayed then.
    if (gold >= 1) BattlefieldMsgNotifier::Inst()->DisplayRewardGold(static_cast<int>(gold));
}

/// Ends the battle, unless it has ended already.
void MapModeBasicCtl::Finish(GameResult result) {
    if (!isFighting) return;
    // Cleared before the other steps, so that nothing they set off can get past the check above
    // and replace the result.
    isFighting = false;
    fightStatus->GameResult = result;
    BattleEventsCollector::Inst()->AddEvent_MissionResult(result);
    // Subclasses leave delayed calls and routines behind, such as a unit still to be created, and
    // these must not go off after the end.
    CancelCalls();
    StopRoutines();
    battleMgr->CalcGameResult_Local();
    SetEnabled(false);
}
