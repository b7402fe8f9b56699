#include "engine/desktop/Desktop.h"

#include <fstream>

#include "engine/audio/AudioSource.h"
#include "engine/core/Error.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

namespace engine {

namespace {
/// After a hitch, things that move by steps would jump over their targets.
constexpr float LongestStep = 1.0f / 3;

float SecondsSince(uint64_t instant) {
    return static_cast<float>(SDL_GetPerformanceCounter() - instant) /
           static_cast<float>(SDL_GetPerformanceFrequency());
}
}  // namespace

Desktop::Desktop(const std::string& title, int width, int height, bool alwaysSmooth)
    : _window(title, width, height, alwaysSmooth) {
    Renderer::SetActive(&_renderer);
}

Desktop::~Desktop() { Renderer::SetActive(nullptr); }

void Desktop::Run(Engine& engine) {
    Time::FollowDevice();
    const uint64_t start = SDL_GetPerformanceCounter();
    uint64_t frameBegan = start;
    while (!System::WantsToQuit()) {
        _window.ReadEvents(input);
        if (_window.IsClosed()) break;
        if (_window.IsMinimised() && !System::Wishes().runsInBackground) Pause();
        _window.Follow(System::Wishes());
        const float step = SecondsSince(frameBegan);
        frameBegan = SDL_GetPerformanceCounter();
        engine.Step(step, LongestStep);
        if (_shot && SecondsSince(start) >= _shot->after) {
            TakeShot();
            break;
        }
        _window.Present();
        WaitForNextFrame(frameBegan);
    }
}

void Desktop::Pause() {
    Scenes::TellPause(true);
    Audio::Pause();
    while (_window.IsMinimised() && !_window.IsClosed()) {
        _window.WaitForEvent();
        _window.ReadEvents(input);
    }
    Scenes::TellPause(false);
}

void Desktop::WaitForNextFrame(uint64_t frameBegan) const {
    const float left = 1 / System::Wishes().frameRate - SecondsSince(frameBegan);
    if (left > 0) SDL_Delay(static_cast<uint32_t>(left * 1000));
}

void Desktop::TakeShot() {
    const auto bytes = EncodePng(*RenderTarget::ReadScreen());
    std::ofstream file(_shot->file, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    if (!file.flush()) throw Error("cannot write " + _shot->file);
}

}  // namespace engine
