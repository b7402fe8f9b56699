/*
 * Turns damage and kills into points for the player who caused them and for his side. OnHit and
 * OnShotDown both go through Score, which collects fractions in _points and passes on whole
 * points. Meanwhile OnFight calls for wingmen every 12 seconds.
 */
#include "localserver/battle/rooms/ScoreChallenge.h"

#include <algorithm>

#include "game/battle/missions/ScoreWorth.h"

namespace {
constexpr int WingmenEachTime = 2;
}

void ScoreChallenge::OnPrepared() {
    _points.clear();
    SendWingmen(WingmenEachTime);
}

void ScoreChallenge::OnFight(float seconds) {
    constexpr float Interval = 12;
    _reliefTime += seconds;
    if (_reliefTime < Interval) return;
    _reliefTime = 0;
    SendWingmen(WingmenEachTime);
}

void ScoreChallenge::OnHit(BattleUnit& target, BattleUnit* attacker, float damage) {
    const auto armour = static_cast<float>(ScoreWorth::Of(target.IsPlayer()).armour);
    // Pays the armour's worth in proportion to the damage. If the armour were worth 100, 50 damage
    // to a unit with 200 HP would give 25 points.
    Score(attacker, armour * damage / target.Property().OriginalHP);
}

void ScoreChallenge::OnShotDown(BattleUnit& victim, BattleUnit* attacker) {
    Score(attacker, static_cast<float>(ScoreWorth::Of(victim.IsPlayer()).end));
}

void ScoreChallenge::Score(BattleUnit* attacker, float points) {
    if (!attacker || !attacker->IsPlayer()) return;
    float& all = _points[attacker->ActorNr()];
    all += points;
    // Fractions wait until they make a whole point: three hits of 0.4 give 0, 0 and then 1. This
    // depends on Earn raising attacker->Score by the same amount; otherwise points would be paid
    // again with the next hit.
    const int more = static_cast<int>(all) - attacker->Score;
    if (more < 1) return;
    Earn(attacker, more);
    AddScore(attacker->Camp(), more);
}
