#pragma once

#include "engine/core/Text.h"

/// What a player has done in all his battles. The server counts, and calls the counters as they are called
/// here; some are raised here at once, until it confirms them. Times are in seconds.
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
    int DailyWinPvpCnt = 0;  // today, in all of them
    int TeamBattleCnt = 0;

    int GenKillCnt = 0;
    int CritCnt = 0;
    int NormalLevWinCnt = 0;

    // Packages received, on the world map and for battles against others.
    int FreeBonusPkgCnt = 0;
    int PvpBonusPkgCnt = 0;
    int ReclEpicCnt = 0;  // pieces of the best equipment taken apart
    int SpendAXCnt = 0;
    int SpendPxCnt = 0;  // paid for premium boosts

    // Challenges: taken part in, blueprints won, won.
    int TZCnt = 0;
    int TZGotBp = 0;
    int TZWinCnt = 0;
    // The same of activities.
    int HDCnt = 0;
    int HDGotBp = 0;
    int HDWinCnt = 0;

    /// Counters that it does not name become 0. What is no JSON object changes nothing.
    void LoadProfile(const engine::Text& json);
};
