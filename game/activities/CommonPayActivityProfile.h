#pragma once

#include <algorithm>

#include "game/activities/CommonPayActivityRecordItem.h"

/// The player's runs in the weekly cups, one for each category of planes.
class CommonPayActivityProfile {
public:
    /// In the order in which the player is reminded of them.
    static constexpr ActMode relativeModes[] = {ActMode::C_2v2, ActMode::B_2v2, ActMode::A_2v2,
                                                ActMode::S_2v2};

    CommonPayActivityProfile() { std::ranges::copy(relativeModes, records); }
    /// They are named as their modes.
    void Fields(RecordFields& events);

    /// One that is never joined when there is no such cup.
    CommonPayActivityRecordItem& GetActModeRecord(ActMode mode);
    /// The first one whose chest waits for him.
    ActMode GetNeedReceiveActMode();

    // The server's answer changes the record.
    void JoinCommonPayActivity(ActMode actMode);
    void ReceiveCommonPayActivity(ActMode actMode);

private:
    CommonPayActivityRecordItem records[std::size(relativeModes) + 1];  // the last is for none
};
