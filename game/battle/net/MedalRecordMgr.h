#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// Medals won in battles against others. There are none yet.
class MedalRecordMgr : public Singleton<MedalRecordMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
    int GetCurrentSeasonMedal() const { return 0; }
    /// The most that the player ever had.
    int GetMaxMedalInHistory() const { return 0; }
};
