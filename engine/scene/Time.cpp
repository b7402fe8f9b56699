/*
 * Keeps the program's clocks in one state that BeginFrame advances. The frame values stay fixed
 * between its calls, while SinceStart and UtcMilliseconds read either the simulated seconds it
 * adds up or the device's clocks.
 */
#include "engine/scene/Time.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace engine {
namespace {

using Steady = std::chrono::steady_clock;

struct State {
    int frame = 0;
    float scale = 1;
    float unscaled = 0;
    float smooth = 0;
    float delta = 0;
    float captureStep = 0;
    double now = 0;
    bool simulated = true;
    double simulatedSeconds = 0;
    int64_t simulatedStart = 1'600'000'000'000;
    Steady::time_point started = Steady::now();
};

State state;

}  // namespace

float Time::Delta() { return state.delta; }
float Time::UnscaledDelta() { return state.unscaled; }
// The average is kept unscaled, so a new scale shows at once.
float Time::SmoothDelta() { return state.smooth * state.scale; }
double Time::Now() { return state.now; }
int Time::Frame() { return state.frame; }

float Time::Scale() { return state.scale; }
void Time::SetScale(float scale) { state.scale = scale; }

double Time::SinceStart() {
    if (state.simulated) return state.simulatedSeconds;
    return std::chrono::duration<double>(Steady::now() - state.started).count();
}

int64_t Time::UtcMilliseconds() {
    if (state.simulated) return state.simulatedStart + static_cast<int64_t>(state.simulatedSeconds * 1000);
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return std::chrono::duration_cast<std::chrono::milliseconds>(now).count();
}

int Time::ZoneOffset() {
    // The offset is that of the clock's current instant, simulated or not, so it can change with
    // daylight saving time.
    const std::time_t now = UtcMilliseconds() / 1000;
    std::tm local{};
    localtime_r(&now, &local);
    return static_cast<int>(local.tm_gmtoff);
}

void Time::FollowDevice() { state.simulated = false; }
void Time::Simulate(int64_t utcMilliseconds) {
    state.simulated = true;
    state.simulatedSeconds = 0;
    state.simulatedStart = utcMilliseconds;
}

void Time::SetCaptureStep(float seconds) { state.captureStep = seconds; }

void Time::BeginFrame(float realStep, float longestStep) {
    // Takes the full step, untouched by the limit, the capture step or the scale.
    state.simulatedSeconds += realStep;
    state.unscaled = state.captureStep > 0 ? state.captureStep : std::min(realStep, longestStep);
    // The first frame sets the average directly; later ones close a fifth of the gap: from 0.02
    // with a step of 0.07 it goes to 0.03.
    state.smooth = state.frame == 0 ? state.unscaled : state.smooth + 0.2f * (state.unscaled - state.smooth);
    state.delta = state.unscaled * state.scale;
    state.now += state.delta;
    ++state.frame;
}

// This also evaluates the initializer of started again, so SinceStart begins anew.
void Time::Reset() { state = {}; }

}  // namespace engine
