#pragma once

#include <optional>

#include "engine/Engine.h"
#include "engine/desktop/GlesRenderer.h"
#include "engine/desktop/SdlWindow.h"
#include "engine/input/Input.h"

namespace engine {

/// Runs the engine in a window, in real time.
class Desktop {
public:
    Desktop(const std::string& title, int width, int height, bool alwaysSmooth = false);
    ~Desktop();

    /// Gets what is touched and typed, before the frame's step.
    Callable<void(const InputEvent&)> input = &Input::Feed;

    /// Saves the picture that is seen after so many seconds as a PNG, and ends.
    void SetShot(const std::string& file, float afterSeconds) { _shot = {file, afterSeconds}; }

    /// Until the window is closed or the game wants to quit.
    void Run(Engine& engine);

private:
    struct Shot {
        std::string file;
        float after;
    };

    void Pause();
    void WaitForNextFrame(uint64_t frameBegan) const;
    void TakeShot();

    SdlWindow _window;
    GlesRenderer _renderer;
    std::optional<Shot> _shot;
};

}  // namespace engine
