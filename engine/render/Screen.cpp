/*
 * Keeps the size, density and orientation in a single PerRun state, which the static methods read
 * and write.
 */
#include "engine/render/Screen.h"

#include "engine/core/Error.h"
#include "engine/core/PerRun.h"

namespace engine {

namespace {
struct State {
    int width = 1920;
    int height = 1080;
    float density = 0;
    ScreenOrientation orientation = ScreenOrientation::LandscapeLeft;
};
PerRun<State> state;
}  // namespace

int Screen::Width() { return state->width; }
int Screen::Height() { return state->height; }

void Screen::SetSize(int width, int height) {
    // Checked before anything is written, so a refused size leaves the old one in place. It also
    // keeps Aspect() from dividing by zero.
    if (width < 1 || height < 1) throw Error("a screen needs at least one pixel");
    state->width = width;
    state->height = height;
}

float Screen::Density() { return state->density; }
void Screen::SetDensity(float dotsPerInch) { state->density = dotsPerInch; }

ScreenOrientation Screen::Orientation() { return state->orientation; }
void Screen::SetOrientation(ScreenOrientation orientation) { state->orientation = orientation; }

// Also brings back 1920 x 1080 and LandscapeLeft.
void Screen::Reset() { *state = {}; }

}  // namespace engine
