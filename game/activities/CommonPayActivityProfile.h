#pragma once

#include <map>

#include "game/activities/CommonPayActivityRecordItem.h"

/// The player's runs in the weekly cups, one for each category of planes.
class CommonPayActivityProfile {
public:
    /// The cups in the order in which the player is reminded of them.
    static constexpr ActMode relativeModes[] = {ActMode::C_2v2, ActMode::B_2v2, ActMode::A_2v2,
                                                ActMode::S_2v2};

    /// Reads the player's records of all events. The cups among them have the names of their modes.
    void LoadProfile(const engine::Json& events);

    CommonPayActivityRecordItem& GetActModeRecord(ActMode mode) {
        return recordDic.try_emplace(mode, mode).first->second;
    }
    /// The first cup whose chest the player can take.
    ActMode GetNeedReceiveActMode();

    // These ask the server, whose answer changes the record.
    void JoinCommonPayActivity(ActMode actMode);
    void ReceiveCommonPayActivity(ActMode actMode);

private:
    std::map<ActMode, CommonPayActivityRecordItem> recordDic;
};
