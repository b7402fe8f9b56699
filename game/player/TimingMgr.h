#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/player/PlayerRecord.h"

/// Times are in seconds, by the server's clock.
struct TimingItem {
    double startTime = 0;
    int sustain = 0;
};

/// Work that takes its time, also while the game is closed, such as the strengthening of equipment.
class TimingMgr : public PlayerRecord<TimingMgr> {
public:
    /// {"Equip_C01_2": {"s": 1551700000, "t": 600}}. Incomplete times are logged and left out.
    void LoadRecord(const engine::Text& json);

    /// Whether it still goes on, and for how many seconds.
    bool IsTiming(const engine::Text& name, double& timeLeft) const;
    /// From now on, also when it was started before.
    void StartTiming(const engine::Text& name, int sustain);
    void StopTiming(const engine::Text& name) { _timings.erase(name); }

private:
    engine::OrderedMap<engine::Text, TimingItem> _timings;
};
