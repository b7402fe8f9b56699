#pragma once

#include "localserver/player/Players.h"

/// A team's weekly chest. Its members fill it by shooting down planes of other players, and rivals do so by
/// the date. Weeks begin and end whenever somebody looks. Times are in seconds.
class TeamChest {
public:
    explicit TeamChest(Team& team) : _team(team) {}

    /// The chest as it is now: the team's record knows only what players have done in the running week.
    static TeamPvpBonus At(const Team& team, double now);

    /// Notes in the team's record that a week has begun or ended, and who has earned the last one's chest.
    void Renew(double now);
    /// Counts the planes that a member has shot down in a battle.
    void Count(Player& member, int kills, double now);
    /// Notes what rivals have done until now, since one of them leaves the team.
    void NoteRivals(double now);
    /// Hands a member the chests that he has earned, since he leaves the team or opens one.
    void HandOver(Player& member, double now);
    /// Hands him those that he hasn't opened before their weeks ended. He can still do so.
    void HandOverOld(Player& member, double now);
    /// Opens the oldest chest that a player was handed. False when there is none.
    static bool Open(Player& player, double now);

private:
    void KeepOld(const TeamChestWeek& now);
    /// Keeps the chest of the time's week for a member, if he has earned it.
    void Keep(const TeamPvpBonus& chest, int memberId, double time);

    Team& _team;
};
