#pragma once

#include <algorithm>

#include "game/common/RecordFields.h"

/// The player's reputation, from 0 to 100. Players lose it when they leave battles against others, and with
/// too little of it they may not begin such battles. The server keeps it, and gives some of it back every two
/// hours.
class ReputationProfile {
public:
    static constexpr int Full = 100;
    /// The reputation that battles against others need.
    static constexpr int BattleReputationValue = 60;
    /// How many seconds pass between two steps in which reputation comes back.
    static constexpr int TwoHours = 7200;

    int ReputationValue = Full;
    /// The time from which on reputation comes back, in seconds on the server's clock.
    int DeliverTime = 0;
    /// An hour later each time it was forgiven that the player was gone when a battle began.
    int ForgivenTime = 0;

    static constexpr const char* ProfileKey = "Reputation";

    /// A record such as {"time": 1561900000, "value": 45}
    void Fields(RecordFields& record) {
        record("value", ReputationValue).Moment("time", DeliverTime).Moment("forgiven", ForgivenTime);
    }
    /// A text that is no JSON object changes nothing.
    void LoadProfile(const engine::Text& json) { *this = ReadRecord(json, *this); }

    void AddReputationValue(int value) { ReputationValue = std::clamp(ReputationValue + value, 0, Full); }
    bool CanBattle() const { return ReputationValue >= BattleReputationValue; }
    /// The seconds until the player may fight again; 0 when he may. When a step is due, each call asks the
    /// server for it, until it answers.
    int RefreshReputationValue() const;
};
