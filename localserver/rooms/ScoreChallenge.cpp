#include "localserver/rooms/ScoreChallenge.h"

#include <algorithm>

namespace {

constexpr int Drones = 3;

/// In points.
struct Worth {
    float armour;  // all of it
    float end;
};

Worth WorthOf(const BattleUnit& unit) { return unit.IsPlayer() ? Worth{100, 50} : Worth{20, 10}; }

}  // namespace

void ScoreChallenge::OnPrepared() {
    _points.clear();
    for (int i = 0; i < Drones; ++i) SendDrone();
}

void ScoreChallenge::SendDrone() {
    Send(PhotonUnitType::Pilotless, Camp::Null, Places().Around(1500));
    _droneTime = 0;
}

void ScoreChallenge::OnFight(float seconds) {
    constexpr float Interval = 6;
    _droneTime += seconds;
    if (_droneTime >= Interval && CountLiving(PhotonUnitType::Pilotless, Camp::Null) < Drones) SendDrone();
}

void ScoreChallenge::OnHit(BattleUnit& target, BattleUnit* attacker, float damage) {
    Score(attacker, WorthOf(target).armour * damage / target.Property().OriginalHP);
}

void ScoreChallenge::OnShotDown(BattleUnit& victim, BattleUnit* attacker) { Score(attacker, WorthOf(victim).end); }

void ScoreChallenge::Score(BattleUnit* attacker, float points) {
    if (!attacker || !attacker->IsPlayer()) return;
    float& all = _points[attacker->ActorNr()];
    all += points;
    const int more = static_cast<int>(all) - attacker->Score;
    if (more < 1) return;
    Earn(attacker, more);
    AddScore(attacker->Camp(), more);
}
