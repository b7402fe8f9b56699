#pragma once

#include <algorithm>

#include "game/activities/CommonPayActivityRecordItem.h"

/// The player's runs in the weekly cups, one for each category of planes.
class CommonPayActivityProfile {
public:
    /// The cups in the order in which the player is reminded of them.
    static constexpr ActMode relativeModes[] = {ActMode::C_2v2, ActMode::B_2v2, ActMode::A_2v2,
                                                ActMode::S_2v2};

    CommonPayActivityProfile() { std::ranges::copy(relativeModes, records); }
    /// Each cup has the name of its mode, among the records of all events.
    void Fields(RecordFields& events);

    /// When there is no such cup, the answer is a record that nobody has joined.
    CommonPayActivityRecordItem& GetActModeRecord(ActMode mode);
    /// The first cup whose chest the player can take.
    ActMode GetNeedReceiveActMode();

    // These ask the server, whose answer changes the record.
    void JoinCommonPayActivity(ActMode actMode);
    void ReceiveCommonPayActivity(ActMode actMode);

private:
    CommonPayActivityRecordItem records[std::size(relativeModes) + 1];  // the last one stands for other modes
};
