#pragma once

#include "engine/Engine.h"
#include "engine/desktop/GlesRenderer.h"
#include "engine/desktop/SdlWindow.h"
#include "engine/input/Input.h"

namespace engine {

/// Runs the engine in a window.
class Desktop {
public:
    Desktop(const std::string& title, int width, int height, bool alwaysSmooth = false);
    ~Desktop();

    /// Gets what is touched and typed, before the frame's step.
    Callable<void(const InputEvent&)> input = &Input::Feed;

    /// Until the window is closed or the game wants to quit.
    void Run(Engine& engine);
    /// Runs for so many seconds of simulated time, as fast as it can, and saves what is seen then as a PNG.
    /// The time stands still while others work: with the same random numbers, the picture is the same.
    void RunToShot(Engine& engine, const std::string& file, float seconds);
    /// Saves the last frame as a PNG.
    static void SaveScreen(const std::string& name);

private:
    void Pause();
    void WaitForNextFrame(uint64_t frameBegan) const;

    SdlWindow _window;
    GlesRenderer _renderer;
};

}  // namespace engine
