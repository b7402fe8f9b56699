#pragma once

#include "engine/data/Format.h"

/// The time in each week in which something is open, in seconds after the beginning of Monday.
struct TimePeriod {
    int openOffset = 0;
    int closeOffset = 0;

    engine::Text ToString() const {
        return engine::Format("[TimePeriod: openOffset={0}, closeOffset={1}]", openOffset, closeOffset);
    }
};
