#pragma once

#include "engine/data/DateTime.h"
#include "game/operations/ActivityType.h"

struct BasicActivityCfgPeriod;

/// An activity as the operations page lists it. While it is closed, it has no texts.
struct ActivityInfo {
    ActivityType type = ActivityType::End;
    int id = 0;  // of the open period; 0 while the activity is closed
    engine::Text tag = "";
    engine::Text duration = "";  // from when until when it is open
    engine::Text title = "";
    engine::Text theme = "";

    bool IsOpen() const { return id > 0; }
    void Init();
    /// Looks whether another period is open now, if the activity has dates, and returns whether it is so.
    bool RefreshStaleIfNeed();

    static engine::Text GetTime(const engine::DateTime& start, const engine::DateTime& end);

private:
    void Open(const BasicActivityCfgPeriod& period);
};
