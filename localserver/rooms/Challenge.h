#pragma once

#include "localserver/rooms/BattleLeader.h"

/// What the challenges of two players have in common: a lost plane costs time, but nobody is out, and there
/// is more to be shot down than the rival.
class Challenge : public BattleLeader {
public:
    using BattleLeader::BattleLeader;

protected:
    int LivesOf(const Fighter&) const override { return 99; }
    /// Each victory of a run leads to a better rival.
    void Train(Fighter& rival) const override;
    /// What a first rival's weapons do, as a part of what the player's do.
    virtual float RivalDamage() const = 0;
    bool IsDecided() const override { return false; }

    /// Balloons are everybody's enemies. So many there are to be in all.
    void SendBalloons(int count);
    /// So many there are to be on each side.
    void SendWingmen(int count);
    /// For the page that compares the players; others and none are left out.
    static void Earn(BattleUnit* player, int points);

private:
    void Send(PhotonUnitType kind, SpecificType type, int grade, Camp camp, const Coord& place);
    int CountLiving(PhotonUnitType kind, Camp camp);
    /// Of the players, on average.
    int Level() const;
};
