#pragma once

#include <limits>

namespace engine {

/// The whole engine while it exists. Nothing moves but by steps, so a test drives it as the desktop's main
/// loop does.
class Engine {
public:
    Engine();
    ~Engine();
    Engine(const Engine&) = delete;

    /// Runs one frame. `seconds` is the real time since the last one; game time moves on by as much, but by
    /// no more than `longestStep`.
    void Step(float seconds, float longestStep = std::numeric_limits<float>::max());
};

}  // namespace engine
