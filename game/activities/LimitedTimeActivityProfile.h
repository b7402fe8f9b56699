#pragma once

#include <algorithm>

#include "game/activities/LimitedTimeActivityRecordItem.h"

/// The player's runs in the challenges that are open on certain days.
class LimitedTimeActivityProfile {
public:
    /// In the order in which the player is reminded of them.
    static constexpr GameMode relativeModes[] = {GameMode::CLG_SC, GameMode::CLG_BB, GameMode::CLG_SDW};

    LimitedTimeActivityProfile() { std::ranges::copy(relativeModes, records); }
    /// They are named as their modes.
    void Fields(RecordFields& events);
    /// What he has won in old periods counts no more.
    void ForgetOldPeriods();

    /// One that is never joined when there is no such challenge.
    LimitedTimeActivityRecordItem& GetRecord(GameMode mode);
    /// The first one in which something waits for him; GameMode::Null when nothing does.
    GameMode NeedRemindReceive();

private:
    LimitedTimeActivityRecordItem records[std::size(relativeModes) + 1];  // the last is for none
};
