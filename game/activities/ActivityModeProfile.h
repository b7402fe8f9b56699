#pragma once

#include "engine/core/Text.h"

/// This week's battle events. There are none yet.
class ActivityModeProfile {
public:
    void LoadProfile(const engine::Text& json) {}
    /// As the server writes it; empty when it did not.
    engine::Text LastWeekFirstDay() const { return ""; }
    int RandomSeed() const { return -1; }
};
