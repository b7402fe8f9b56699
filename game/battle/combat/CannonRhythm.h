#pragma once

#include <algorithm>

#include "engine/scene/Time.h"

/// Says when a cannon fires its next shot. When one comes late, the next one comes sooner by that much, so
/// that slow devices shoot as often as fast ones.
class CannonRhythm {
public:
    /// Whether a shot is due in this frame; true once for each shot.
    bool IsDue(float interval) {
        using engine::Time;
        if (Time::Now() - _lastShot <= interval) return false;
        _lastShot = std::max(_lastShot + interval, Time::Now() - Time::Delta());
        return true;
    }

private:
    double _lastShot = 0;
};
