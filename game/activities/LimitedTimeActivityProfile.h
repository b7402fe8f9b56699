#pragma once

#include <map>

#include "game/activities/LimitedTimeActivityRecordItem.h"

/// The player's runs in the challenges that are open on certain days.
class LimitedTimeActivityProfile {
public:
    /// In the order in which the player is reminded of them.
    static constexpr GameMode relativeModes[] = {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW};

    /// The records of all events of the player; these are named as their modes.
    void LoadProfile(const engine::Json& events);

    LimitedTimeActivityRecordItem& GetRecord(GameMode mode) {
        return recordDic.try_emplace(mode, mode).first->second;
    }
    /// The first one in which something waits for him; GameMode::Null when nothing does.
    GameMode NeedRemindReceive();

private:
    std::map<GameMode, LimitedTimeActivityRecordItem> recordDic;
};
