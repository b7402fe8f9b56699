#pragma once

#include <algorithm>

#include "game/common/RecordFields.h"

/// How well others think of the player, from 0 to 100. Who leaves them alone in battles loses it, and may not
/// fight against others for a while. The server keeps it, and gives some of it back every two hours.
class ReputationProfile {
public:
    static constexpr int Full = 100;
    /// Without it, no battles against others.
    static constexpr int BattleReputationValue = 60;
    /// Between two steps in which it comes back, in seconds.
    static constexpr int TwoHours = 7200;

    int ReputationValue = Full;
    /// From then on it comes back, in seconds of the server.
    int DeliverTime = 0;

    static constexpr const char* ProfileKey = "Reputation";

    /// {"time": 1561900000, "value": 45}
    void Fields(RecordFields& record) { record("time", DeliverTime)("value", ReputationValue); }
    /// What is no JSON object changes nothing.
    void LoadProfile(const engine::Text& json) { *this = ReadRecord(json, *this); }

    void AddReputationValue(int value) { ReputationValue = std::clamp(ReputationValue + value, 0, Full); }
    bool CanBattle() const { return ReputationValue >= BattleReputationValue; }
    /// Seconds until the player may fight again; 0 when he may. When a step is due, it asks the server for
    /// it: each call, until the answer.
    int RefreshReputationValue() const;
};
