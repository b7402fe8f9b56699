#pragma once

#include "engine/core/Text.h"

/// An activity that rewards what the player does. What he hasn't taken when its time is over is kept for him.
class EarnedRewards {
public:
    virtual ~EarnedRewards() = default;

    /// The tag of the period in which he has earned what is kept; none when there is nothing.
    virtual engine::Text KeptFrom() = 0;
    /// Takes a reward that is kept.
    virtual void ReceiveKept() = 0;
};
