#pragma once

#include <map>

#include "localserver/battle/rooms/Challenge.h"

/// Gives points for everything that is hit. The rival is worth most, but shoots back; drones belong to no
/// side and are easy targets.
class ScoreChallenge : public Challenge {
public:
    using Challenge::Challenge;

protected:
    float RivalDamage() const override { return 1.1f; }
    void OnPrepared() override;
    void OnFight(float seconds) override;
    void OnHit(BattleUnit& target, BattleUnit* attacker, float damage) override;
    void OnShotDown(BattleUnit& victim, BattleUnit* attacker) override;

private:
    void Score(BattleUnit* attacker, float points);

    /// The points of each player, by his number. Bullets can bring fractions of a point.
    std::map<int, float> _points;
    float _reliefTime = 0;
};
