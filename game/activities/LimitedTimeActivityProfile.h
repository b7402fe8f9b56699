#pragma once

#include <algorithm>

#include "game/activities/LimitedTimeActivityRecordItem.h"

/// The player's runs in the challenges that are open on certain days.
class LimitedTimeActivityProfile {
public:
    /// The challenges in the order in which the player is reminded of them.
    static constexpr GameMode relativeModes[] = {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW};

    LimitedTimeActivityProfile() { std::ranges::copy(relativeModes, records); }
    /// Each challenge has the name of its mode, among the records of all events.
    void Fields(RecordFields& events);
    /// Forgets what the player has won in periods that are over.
    void ForgetOldPeriods();

    /// When there is no such challenge, the answer is a record that nobody has joined.
    LimitedTimeActivityRecordItem& GetRecord(GameMode mode);
    /// The first challenge with rewards that the player can take; GameMode::Null when there is none.
    GameMode NeedRemindReceive();

private:
    LimitedTimeActivityRecordItem
        records[std::size(relativeModes) + 1];  // the last one stands for other modes
};
