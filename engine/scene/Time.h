#pragma once

#include <cstdint>

namespace engine {

/// The clocks. Those for frames don't change during a frame.
class Time {
public:
    static float Delta();          // game seconds since the last frame
    static float UnscaledDelta();  // Delta() without the time scale
    static float SmoothDelta();    // a smoothed frame time, with the present time scale
    static double Now();           // game seconds since the start
    static int Frame();

    static float Scale();
    static void SetScale(float scale);

    /// Real seconds since the start. This clock also runs during a frame.
    static double SinceStart();
    /// The device's clock: milliseconds since 1970-01-01 UTC.
    static int64_t UtcMilliseconds();
    /// By how many seconds the device's local time is ahead of UTC.
    static int ZoneOffset();

    /// Makes the clocks follow the device's. Before that, as in tests, time passes only by steps.
    static void FollowDevice();
    /// Makes the device's clock follow only the steps, beginning with this instant.
    static void Simulate(int64_t utcMilliseconds = 1'600'000'000'000);
    /// Makes each frame take this long, whatever the real time is. 0 ends that.
    static void SetCaptureStep(float seconds);

    static void BeginFrame(float realStep, float longestStep);
    static void Reset();
};

}  // namespace engine
