#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/player/PlayerRecord.h"

/// Times are in seconds on the server's clock.
struct TimingItem {
    double startTime = 0;
    int sustain = 0;
};

/// Keeps the durations of things that also go on while the game is closed, such as the strengthening of
/// equipment.
class TimingMgr : public PlayerRecord<TimingMgr> {
public:
    /// Reads a record such as {"Equip_C01_2": {"s": 1551700000, "t": 600}}. Incomplete entries are logged and
    /// left out.
    void LoadRecord(const engine::Text& json);

    /// Whether it still goes on; `timeLeft` becomes the seconds that are left.
    bool IsTiming(const engine::Text& name, double& timeLeft) const;
    /// Starts the time, or starts it again from now on.
    void StartTiming(const engine::Text& name, int sustain);
    void StopTiming(const engine::Text& name) { _timings.erase(name); }

private:
    engine::OrderedMap<engine::Text, TimingItem> _timings;
};
