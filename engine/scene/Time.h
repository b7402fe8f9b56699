#pragma once

#include <cstdint>

namespace engine {

/// The clocks. Those of a frame stand still within it.
class Time {
public:
    static float Delta();          // game seconds since the last frame
    static float UnscaledDelta();  // the same without the time scale
    static float SmoothDelta();    // follows the frame time gently, the time scale at once
    static double Now();           // game seconds since the start
    static int Frame();

    static float Scale();
    static void SetScale(float scale);

    /// Real seconds since the start, read live.
    static double SinceStart();
    /// The device's clock: milliseconds since 1970-01-01 UTC.
    static int64_t UtcMilliseconds();
    /// How many seconds the device's own time is ahead of UTC.
    static int ZoneOffset();
    /// The count begins anew when it is full.
    static uint32_t TickCount() { return static_cast<uint32_t>(UtcMilliseconds()); }

    /// From now on the device's clocks count. Before, as in tests, time passes only by steps.
    static void FollowDevice();
    /// The instant at which a device's clock starts that only follows the steps.
    static void Simulate(int64_t utcMilliseconds = 1'600'000'000'000);
    /// Each frame takes this long, whatever the real time does; 0 ends it.
    static void SetCaptureStep(float seconds);

    static void BeginFrame(float realStep, float longestStep);
    static void Reset();
};

}  // namespace engine
