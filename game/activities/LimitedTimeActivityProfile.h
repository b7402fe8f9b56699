#pragma once

#include <map>

#include "game/activities/LimitedTimeActivityRecordItem.h"

/// The player's runs in the challenges that are open on certain days.
class LimitedTimeActivityProfile {
public:
    /// The challenges in the order in which the player is reminded of them.
    static constexpr GameMode relativeModes[] = {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW};

    /// Reads the player's records of all events. The challenges among them have the names of their modes.
    void LoadProfile(const engine::Json& events);

    LimitedTimeActivityRecordItem& GetRecord(GameMode mode) {
        return recordDic.try_emplace(mode, mode).first->second;
    }
    /// The first challenge with rewards that the player can take; GameMode::Null when there is none.
    GameMode NeedRemindReceive();

private:
    std::map<GameMode, LimitedTimeActivityRecordItem> recordDic;
};
