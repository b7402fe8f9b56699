#pragma once

#include <functional>

namespace engine {

/// Hands calls of other threads to the main thread, which runs them in order at the beginning of a frame.
class MainThread {
public:
    static bool IsCurrent();
    static void Post(std::function<void()> call);
    static void Run();
};

}  // namespace engine
