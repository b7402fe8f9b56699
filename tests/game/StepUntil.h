#pragma once

#include <functional>

#include "engine/Engine.h"
#include "engine/threads/MainThread.h"
#include "engine/threads/Underway.h"

/// Waits until other threads have done all jobs, and all requests are answered. `serve` answers those that a
/// server on this thread gets.
inline void AwaitOthers(const std::function<void()>& serve = nullptr) {
    while (engine::Underway::Count() > 0) {
        if (serve) serve();
        engine::MainThread::Run();
        engine::Underway::Wait(0.001f);
    }
}

/// Runs the game until the condition holds. Its clock waits for other threads, so that a busy machine changes
/// nothing. False when that takes too long.
inline bool StepUntil(engine::Engine& engine, const std::function<bool()>& isDone,
                      const std::function<void()>& serve = nullptr) {
    for (int i = 0; i < 20000 && !isDone(); ++i) {
        AwaitOthers(serve);
        engine.Step(0.02f);
    }
    return isDone();
}
