#pragma once

#include <map>

#include "game/activities/CommonPayActivityRecordItem.h"

/// The player's runs in the weekly cups, one for each category of planes.
class CommonPayActivityProfile {
public:
    /// In the order in which the player is reminded of them.
    static constexpr ActMode relativeModes[] = {ActMode::C_2v2, ActMode::B_2v2, ActMode::A_2v2,
                                                ActMode::S_2v2};

    /// The records of all events of the player; these are named as their modes.
    void LoadProfile(const engine::Json& events);

    CommonPayActivityRecordItem& GetActModeRecord(ActMode mode) {
        return recordDic.try_emplace(mode, mode).first->second;
    }
    /// The first one whose chest waits for him.
    ActMode GetNeedReceiveActMode();

    // The server's answer changes the record.
    void JoinCommonPayActivity(ActMode actMode);
    void ReceiveCommonPayActivity(ActMode actMode);

private:
    std::map<ActMode, CommonPayActivityRecordItem> recordDic;
};
