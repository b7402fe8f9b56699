#pragma once

#include "engine/data/Json.h"
#include "game/common/Singleton.h"
#include "game/league/SeasonRecord.h"

/// The running season of battles against others, as the game server announces it. Seasons begin on the 1st
/// and the 16th of a month.
class SeasonRecordMgr : public Singleton<SeasonRecordMgr> {
public:
    engine::Text startAt;
    double endAtUnixTime = 0;

    /// Reads {"startAt": "2019-05-16", "endAt": "2019-06-01"}, in local time at the server. A new season has
    /// other rankings.
    void LoadRecord(const engine::Json& seasonTime);

    /// Whether the record belongs to the running season.
    bool IsRunning(const SeasonRecord& season) const;

    // These are empty while the season is not known.
    engine::Text SeasonTitle() const;
    engine::Text LastSeasonTitle() const;
};
