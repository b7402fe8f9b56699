#pragma once

#include <map>

#include "localserver/rooms/Challenge.h"

/// Points for everything that is hit. The rival is worth most, but he shoots back; drones of nobody are easy
/// prey for both.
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

    /// Of each player, by his number. Bullets bring parts of a point.
    std::map<int, float> _points;
    float _reliefTime = 0;
};
