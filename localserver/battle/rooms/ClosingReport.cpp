/*
 * Fills in the closing status step by step: the constructor sets the kind of battle and a random
 * positive seed, kills are appended as events and fighters as rows. AddFighter reads IsFriendly at
 * the moment of the call, so CallOff changes the reputation only of fighters added after it.
 */
#include "localserver/battle/rooms/ClosingReport.h"

using namespace engine;

ClosingReport::ClosingReport(::GameMode mode, bool isFriendly) {
    GameMode = mode;
    IsFriendly = isFriendly;
    Seed = Random::Shared().Range(1, std::numeric_limits<int>::max());
}

void ClosingReport::CallOff() {
    // Marking the battle as friendly as well is what turns the reputation of those who stayed from
    // 1 into 0; deserters still get -10.
    IsFriendly = IsCalledOff = true;
    Score = {};
}

/// Counts a kill. A player is worth his medals, a computer's pilot his grade, and units on the ground
/// nothing.
void ClosingReport::AddKill(const Fighter& shooter, const BattleUnit& victim) {
    const auto* player = dynamic_cast<const PlayerGameData*>(victim.GameData.Get());
    // Depends on the order of the enum: a unit that is no player and whose kind comes after
    // BossPlane leaves no event at all.
    if (!player && victim.GameData->PhotonUnitType > PhotonUnitType::BossPlane) return;
    BattleEvent& kill = Events.emplace_back();
    kill.Code = player ? ShootDownPlayerPlane : ShootDownNpcPlane;
    kill.ShooterId = shooter.Id;
    kill.Worth = player ? player->Medal : victim.Grade();
}

void ClosingReport::AddFighter(const Fighter& fighter, float battleTime) {
    constexpr int Faithful = 1, Deserter = -10;
    // Reads the fighter's unit, so Prepare must have created it before. Desertion is tested ahead
    // of friendliness and therefore costs reputation in friendly battles too. Times are cut to
    // whole seconds.
    Players.push_back({.Id = fighter.Id,
                       .ActorNr = fighter.ActorNr(),
                       .IsVirtual = fighter.IsVirtual(),
                       .Camp = fighter.Camp(),
                       .Medals = fighter.Data->Medal,
                       .ActMode = fighter.ActMode,
                       .MissionID = fighter.MissionId,
                       .Plane = fighter.Data->Plane,
                       .Weapons = fighter.Unit->Weapons.Used(),
                       .CritHits = fighter.Unit->CritHits,
                       .FightTime = static_cast<int>(battleTime),
                       .Losses = fighter.Unit->DieCount,
                       .Reputation = fighter.HasDeserted ? Deserter
                                     : IsFriendly        ? 0
                                                         : Faithful,
                       .HasLeft = fighter.HasDeserted,
                       .AwayTime = static_cast<int>(fighter.AwayTime)});
}
