#pragma once

#include "engine/core/Text.h"
#include "game/config/DataMgrSingleton.h"

/// A week in which teams fight for their chest.
struct TeamChestWeek {
    engine::Text monday;  // "2026-12-21"
    int number = 0;       // later weeks have higher ones
    double end = 0;       // of the fight, in seconds on the server's clock
    bool isOver = false;  // whether that was before the time in question

    /// The number of the last week whose fight is over.
    int LastOver() const { return isOver ? number : number - 1; }

    friend bool operator==(const TeamChestWeek&, const TeamChestWeek&) = default;
};

/// When teams fight for their weekly chest, and how many kills count: teamPvpBonusLimit.json. Weeks begin on
/// Monday in local time at the server; other times are in seconds on its clock.
class TeamPvpBonusDataMgr : public DataMgrSingleton<TeamPvpBonusDataMgr> {
public:
    // The states of a week. It is 0 at other times.
    static constexpr int State_Open = 1;
    static constexpr int State_Close = 2;

    /// `time2Finish` becomes the seconds until the state ends.
    void CheckActivityState(int& state, int& time2Finish) const;
    bool IsOpening() const;
    bool IsClosing() const;
    bool IsOpenAt(double time) const { return StateAt(time) == State_Open; }
    /// How many kills a player can add in a day.
    int KillsLimitPerDay() const { return killsLimitPerDay; }

    /// The week whose fight has begun last. Its chest can be had until the next one begins.
    TeamChestWeek WeekAt(double time) const;
    /// Who joins his team during a week fights for its chest from the next one on.
    static bool TakesPart(double joinTeamTime, double time) { return joinTeamTime <= MondayOf(time); }

    // These ask TeamChestRewardCfgData.
    int GetBonusLevel(int kills) const;
    int MaxLevel() const;
    float CalcBonusLevelProgress(int kills) const;
    int GetMinKills(int level) const;
    int GetLevelUpNeedKills(int level) const;
    int GetNextLevelGold(int level) const;
    int GetNextLevelChip(int level) const;

protected:
    void LoadConfig() override;

private:
    static double MondayOf(double time);
    int StateAt(double time) const;

    // Seconds since the beginning of the week.
    int openFromTime = 0;
    int openToTime = 0;
    int closeFromTime = 0;
    int closeToTime = 0;

    int killsLimitPerDay = 0;
};
