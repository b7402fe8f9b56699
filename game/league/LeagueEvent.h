#pragma once

/// An event of the world map that opens with medals.
struct LeagueEvent {
    int (*medals)();
    const char* icon;
    const char* message;

    /// The event that opens in this league; none when there is none.
    static const LeagueEvent* OpeningIn(int league);
};
