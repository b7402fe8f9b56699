#pragma once

#include <set>

#include "localserver/player/Players.h"

/// What the rivals in a team do while time passes: they let others in, join, and talk. They do it when
/// somebody looks, for all the time since somebody has looked last, and the moments follow from the date
/// alone. Times are in seconds.
class RivalLife {
public:
    /// Lets the rivals live until now in the player's team, and in those that he wants to join.
    static void GoOn(Players& players, int playerId) { GoOn(players, std::set{playerId}); }
    /// Does that for all who are connected to the messaging service. Call it every few seconds.
    static void GoOn(const std::string& folder);

    RivalLife(Players& players, Team& team);
    /// Whether anything has happened.
    bool Live();

    // For features whose rivals do something, too. `Live` calls them.

    Players& players;
    Team& team;
    const double now;

    /// Whether a rival is around just now. They come for some minutes, and go again.
    static bool IsHere(int rivalId);
    /// The members whom nobody plays.
    std::vector<int> RivalMembers() const;
    /// Whether the moment has come since somebody has looked last.
    bool Has(double moment);
    /// The moments that have come, of something that a rival does once in each period. `habit` is any name
    /// for it.
    std::vector<double> Moments(int rivalId, std::string_view habit, double period);
    /// A number from 0 to 1 that is always the same for these.
    static double Chance(int rivalId, std::string_view habit, double moment);
    /// Lets a rival write in the team's chat: one of so many texts, whose keys are this one with a number
    /// from 1 on. {0} in it is the name.
    void Say(int rivalId, double moment, std::string_view key, int texts, const engine::Text& name = {});
    /// Tells in the chat what a rival has done, and to whom.
    void Tell(int rivalId, double moment, TEAM_OPERATION deed, const engine::Json::List& values = {});

private:
    static bool GoOn(Players& players, const std::set<int>& playerIds);
    void HandOver();
    void LetIn();
    void Apply();
    void Greet();
    void Talk();
    void Answer();
    bool IsFree(int rivalId) const;
    int FreeRival(double moment) const;
    std::vector<int> RivalMembersAt(double moment) const;
    int Somebody(double choice, double moment) const;
    void Write(int rivalId, double moment, const std::string& key, const engine::Text& name = {});
    void Post(double moment, TextMessage message);

    double _since;
    bool _isEventful = false;
    std::multimap<double, TextMessage> _said;  // by their moments
};
