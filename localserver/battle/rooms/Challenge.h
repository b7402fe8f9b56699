#pragma once

#include "localserver/battle/rooms/BattleLeader.h"

/// Base of the challenges of two players: a lost plane costs time, but nobody is out, and there are other
/// targets besides the rival.
class Challenge : public BattleLeader {
public:
    using BattleLeader::BattleLeader;

protected:
    int LivesOf(const Fighter&) const override { return 99; }
    /// Makes the rival better after each victory of a run.
    void Train(Fighter& rival) const override;
    /// The damage of a first rival's weapons, as a share of the player's.
    virtual float RivalDamage() const = 0;
    bool IsDecided() const override { return false; }

    /// Adds balloons, which are enemies of both sides, until there are so many.
    void SendBalloons(int count);
    /// Adds wingmen until each side has so many.
    void SendWingmen(int count);
    /// Adds points for the page that compares the players. Other units and none are ignored.
    static void Earn(BattleUnit* player, int points);

private:
    /// The average level of the players.
    int Level() const;
};
