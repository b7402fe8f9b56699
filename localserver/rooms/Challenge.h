#pragma once

#include "localserver/rooms/BattleLeader.h"

/// What the challenges of two players have in common: a lost plane costs time, but nobody is out, and there is more
/// to be shot down than the rival.
class Challenge : public BattleLeader {
public:
    using BattleLeader::BattleLeader;

protected:
    int LivesOf(const Fighter&) const override { return 99; }
    /// Each victory of a run leads to a better rival.
    int GradeOf(int usual) const override { return usual + Stage(); }
    bool IsDecided() const override { return false; }

    /// Another unit for the computer, as strong as suits the players. One of no camp is everybody's enemy.
    void Send(PhotonUnitType kind, Camp camp, const Coord& place);
    int CountLiving(PhotonUnitType kind, Camp camp);
    /// For the page that compares the players; others and none are left out.
    static void Earn(BattleUnit* player, int points);
    /// From here on it is overtime.
    bool IsTimeOver() const;

private:
    static SpecificType TypeOf(PhotonUnitType kind);
    int Level() const;
};
