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

    /// One frame, so many real seconds after the last. Game time follows up to the longest step.
    void Step(float seconds, float longestStep = std::numeric_limits<float>::max());
};

}  // namespace engine
