#pragma once

#include <chrono>
#include <thread>

#include "engine/threads/MainThread.h"

/// Gives other threads and programs the time they need, until the condition holds. `goOn` runs meanwhile.
/// False after a minute, which is much even on a busy machine.
template <class Condition, class Work = void (*)()>
bool WaitFor(Condition isMet, Work goOn = &engine::MainThread::Run) {
    const auto end = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!isMet()) {
        if (std::chrono::steady_clock::now() > end) return false;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        goOn();
    }
    return true;
}
