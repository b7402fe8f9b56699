#pragma once

#include "engine/core/Text.h"

/// Counts what a player has done in all his battles. The server has the same counters; some are raised here
/// first, until it confirms them. Times are in seconds.
class BattleRecordProfile {
public:
    float TotalTime = 0;

    int PVP1Count = 0;
    int PVP1WinCount = 0;
    int PVP1KillCnt = 0;
    float PVP1TotalTime = 0;
    int PVP2Count = 0;
    int PVP2WinCount = 0;
    int PVP2KillCnt = 0;
    float PVP2TotalTime = 0;
    int PVP4Count = 0;
    int PVP4WinCount = 0;
    int PVP4KillCnt = 0;
    float PVP4TotalTime = 0;
    int DailyWinPvpCnt = 0;  // today's victories of all these kinds; stored as "DWPvp"
    int TeamBattleCnt = 0;

    int GenKillCnt = 0;
    int CritCnt = 0;
    int NormalLevWinCnt = 0;

    // Packages that the player has received, on the world map and for battles against others.
    int FreeBonusPkgCnt = 0;
    int PvpBonusPkgCnt = 0;
    int ReclEpicCnt = 0;  // how many of the best pieces of equipment he has taken apart
    int SpendAXCnt = 0;
    int SpendPxCnt = 0;  // how much he has paid for boosts

    // For challenges: how often he took part, how many blueprints he won, and how often he won.
    int TZCnt = 0;
    int TZGotBp = 0;
    int TZWinCnt = 0;
    // For activities: the same numbers.
    int HDCnt = 0;
    int HDGotBp = 0;
    int HDWinCnt = 0;

    /// Reads the counters. Missing ones become 0. A text that is no JSON object changes nothing.
    void LoadProfile(const engine::Text& json);
    /// Whether the player's profile can have a counter of this name.
    static bool HasStored(std::string_view name);
    /// A counter by its name; 0 for an unknown one.
    double Counter(std::string_view name) const;
};
