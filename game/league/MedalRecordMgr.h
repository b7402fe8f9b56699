#pragma once

#include "engine/data/Json.h"
#include "game/league/SeasonRecord.h"
#include "game/player/PlayerRecord.h"

/// The player's medals of battles against others, season by season.
class MedalRecordMgr : public PlayerRecord<MedalRecordMgr> {
public:
    /// Reads {"cur": {…}, "last": {…}, "best": {…}, "chests": {"2019-05-01": {…}}, "medal": 3, "open": 1}.
    /// Seasons that are missing stay as they are.
    void LoadRecord(const engine::Text& json);
    /// Stores on the device whether the player fights in the running season, or that his season has ended.
    void RememberSeason() const;
    /// Reads a season such as {"T": 320, "max": 350, "startAt": "2019-05-16", "rank": 812, "sb": 1}. A value
    /// that is no object gives no season; texts in place of numbers are an error.
    static SeasonRecord ParseSeason(const engine::Json& season);

    // These are 0 when there is no such season.
    int GetCurrentSeasonMedal() const { return _currentSeason.T; }
    /// The most medals that the player ever had.
    int GetMaxMedalInHistory() const { return std::max(_currentSeason.max, _bestSeason.max); }
    /// Whether the player can still open the chest of the last season, or of one before.
    bool HasChestRewardInLastSeason() const { return _lastSeason.hasChestReward; }
    /// The season whose chest he opens next.
    const SeasonRecord& GetChestSeason() const { return _chestSeason; }

    // For scripts. The times are the days on which the seasons began, such as "2019-05-16"; empty for no
    // season.
    int GetCurrentSeasonMaxMedal() const { return _currentSeason.max; }
    int GetLastSeasonMedal() const { return _lastSeason.T; }
    int GetLastSeasonBestMedal() const { return _lastSeason.max; }
    int GetLastSeasonRank() const { return _lastSeason.rank; }
    engine::Text GetLastSeasonTime() const { return _lastSeason.startAt.Str(); }
    int GetBestSeasonMedal() const { return _bestSeason.T; }
    int GetBestSeasonMaxMedal() const { return _bestSeason.max; }
    int GetBestSeasonRank() const { return _bestSeason.rank; }
    engine::Text GetBestSeasonTime() const { return _bestSeason.startAt.Str(); }

    /// The medal for legends, which players keep when a season ends.
    int GetGeneralMedal() const { return _generalMedal; }
    bool IsGeneralMedalOpen() const { return _openGeneralMedal; }

    /// The player's league.
    int GetMilitaryRank() const;
    /// Whether the player has fought in the running season.
    bool IsInSeason() const;
    /// Adds the medals of a battle (below 0: removes them), until the server's next answer.
    void UpdateMedal(int change);

private:
    void Read(const engine::Json& record);

    SeasonRecord _currentSeason;
    SeasonRecord _lastSeason;
    SeasonRecord _bestSeason;
    SeasonRecord _chestSeason;
    int _generalMedal = 0;
    bool _openGeneralMedal = false;
};
