#pragma once

#include "engine/data/Json.h"
#include "game/league/SeasonRecord.h"
#include "game/player/PlayerRecord.h"

/// The player's medals of battles against others, season by season.
class MedalRecordMgr : public PlayerRecord<MedalRecordMgr> {
public:
    /// {"cur": {…}, "last": {…}, "best": {…}, "medal": 3, "open": 1}. Seasons that it does not name stay.
    void LoadRecord(const engine::Text& json);
    /// Remembers whether the player fights in the running season, and that one has ended since he did.
    void RememberSeason() const;
    /// {"T": 320, "max": 350, "startAt": "2019-05-16", "rank": 812, "sb": 1}. No season for what is no
    /// object; an error for numbers that are none.
    static SeasonRecord ParseSeason(const engine::Json& season);

    // 0 without such a season.
    int GetCurrentSeasonMedal() const { return _currentSeason.T; }
    int GetLastSeasonMedal() const { return _lastSeason.T; }
    int GetLastSeasonBestMedal() const { return _lastSeason.max; }
    /// The most that the player ever had.
    int GetMaxMedalInHistory() const { return std::max(_currentSeason.max, _bestSeason.max); }
    bool HasChestRewardInLastSeason() const { return _lastSeason.hasChestReward; }

    /// Legends have another medal, which outlives the seasons.
    int GetGeneralMedal() const { return _generalMedal; }
    bool IsGeneralMedalOpen() const { return _openGeneralMedal; }

    /// His league.
    int GetMilitaryRank() const;
    /// Whether he has fought in the running season.
    bool IsInSeason() const;
    /// What a battle has brought or cost, until the server's next answer.
    void UpdateMedal(int change);

private:
    void Read(const engine::Json& record);

    SeasonRecord _currentSeason;
    SeasonRecord _lastSeason;
    SeasonRecord _bestSeason;
    int _generalMedal = 0;
    bool _openGeneralMedal = false;
};
