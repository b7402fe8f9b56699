#pragma once

#include "engine/data/DateTime.h"
#include "engine/scene/Component.h"

/// Waits in real time, also while the game is paused. For scripts; the game says RealSeconds.
class TimerTask : public engine::Component {
public:
    /// Ends after this duration.
    static engine::Ref<engine::Operation> SleepAsync(engine::TimeSpan duration);
};
