#pragma once

namespace engine {

/// Lets exit() end the program at once while a game runs, and saves its preferences. Xlib calls exit() in the
/// middle of a frame when the display goes: what is destroyed then would go before those who still use it.
class ExitGuard {
public:
    ExitGuard();
    ~ExitGuard();
    ExitGuard(const ExitGuard&) = delete;
};

}  // namespace engine
