#pragma once

/// Pauses the game. What follows the real time continues.
class TimeEx {
public:
    /// The scale of the game's time during a pause. It is not zero, so that nothing divides by zero.
    static constexpr float PAUSE_SCALE = 0.00001f;
    static constexpr float RESUME_SCALE = 1;

    static void PauseTime();
    static void ResumeTime();
    static bool IsPaused();
};
