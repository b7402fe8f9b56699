#pragma once

#include "localserver/player/Players.h"

/// A team's weekly chest. Its members fill it by shooting down planes of other players, and rivals do so by
/// the date. Weeks begin and end whenever somebody looks. Times are in seconds.
class TeamChest {
public:
    explicit TeamChest(Team& team) : _team(team) {}

    /// The chest as it is now: the team's record knows only what players have done in the running week.
    static TeamPvpBonus At(const Team& team, double now);

    /// Notes in the team's record that a week has begun or ended.
    void Renew(double now);
    /// Counts the planes that a member has shot down in a battle.
    void Count(Player& member, int kills, double now);
    /// Gives a member the chest, once. It is refused when there is none for him.
    void Give(Player& member, double now);
    /// A member who leaves the team takes his chest along. He can still open it.
    void HandOver(Player& member, double now);
    /// Gives a player a chest that he has taken along. False when he has none.
    static bool GiveTakenAlong(Player& player);

private:
    /// Notes that a member has the chest, and returns its level; 0 when there is none for him.
    int Take(Player& member, double now);

    Team& _team;
};
