#pragma once

/// Pauses the game. What follows real time goes on.
class TimeEx {
public:
    /// Not zero, so that nothing divides by it.
    static constexpr float PAUSE_SCALE = 0.00001f;
    static constexpr float RESUME_SCALE = 1;

    static void PauseTime();
    static void ResumeTime();
    static bool IsPaused();
};
