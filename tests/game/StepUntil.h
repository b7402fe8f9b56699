#pragma once

#include <chrono>
#include <functional>
#include <thread>

#include "engine/Engine.h"

/// Runs the game while other threads work, until the condition holds. False when that takes too long.
inline bool StepUntil(engine::Engine& engine, const std::function<bool()>& isDone) {
    for (int i = 0; i < 20000 && !isDone(); ++i) {
        engine.Step(0.02f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return isDone();
}
