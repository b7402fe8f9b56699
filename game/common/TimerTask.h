#pragma once

#include "engine/data/DateTime.h"
#include "engine/scene/Component.h"

/// Sleeps, also while the game is paused.
class TimerTask : public engine::Component {
public:
    /// It is done after so much real time.
    static engine::Ref<engine::Operation> SleepAsync(engine::TimeSpan duration);
};
