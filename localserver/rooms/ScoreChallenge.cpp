/*
 * Turns damage and kills into points for players and their sides, and sends for wingmen at
 * intervals. OnHit and OnShotDown both go through Score, which keeps sums with their fractions and
 * passes on whole points.
 */
#include "localserver/rooms/ScoreChallenge.h"

#include <algorithm>

namespace {

constexpr int Wingmen = 2;

/// Points for a unit.
struct Worth {
    float armour;  // for all of its armour
    float end;
};

Worth WorthOf(const BattleUnit& unit) { return unit.IsPlayer() ? Worth{100, 50} : Worth{20, 10}; }

}  // namespace

void ScoreChallenge::OnPrepared() {
    _points.clear();
    SendWingmen(Wingmen);
}

void ScoreChallenge::OnFight(float seconds) {
    constexpr float Interval = 12;
    _reliefTime += seconds;
    if (_reliefTime < Interval) return;
    _reliefTime = 0;
    SendWingmen(Wingmen);
}

void ScoreChallenge::OnHit(BattleUnit& target, BattleUnit* attacker, float damage) {
    // A hit of 30 on a player with 300 armour brings 100 * 30 / 300 = 10 points.
    Score(attacker, WorthOf(target).armour * damage / target.Property().OriginalHP);
}

void ScoreChallenge::OnShotDown(BattleUnit& victim, BattleUnit* attacker) {
    Score(attacker, WorthOf(victim).end);
}

void ScoreChallenge::Score(BattleUnit* attacker, float points) {
    if (!attacker || !attacker->IsPlayer()) return;
    float& all = _points[attacker->ActorNr()];
    all += points;
    // With a Score of 10, a sum of 10.6 adds nothing yet; another 0.5 makes it 11.1 and adds 1.
    const int more = static_cast<int>(all) - attacker->Score;
    if (more < 1) return;
    Earn(attacker, more);
    AddScore(attacker->Camp(), more);
}
