#pragma once

#include <functional>

#include "engine/Engine.h"
#include "engine/desktop/GlesRenderer.h"
#include "engine/desktop/SdlWindow.h"
#include "engine/input/Input.h"

namespace engine {

/// Runs the engine in a window.
class Desktop {
public:
    /// Without a size, the window fits the screen.
    Desktop(const std::string& title, int width = 0, int height = 0);
    ~Desktop();
    /// Takes the window's icon from a PNG.
    void SetIcon(const std::string& file);

    /// Gets the player's input, before the frame's step.
    Callable<void(const InputEvent&)> input = &Input::Feed;

    /// Whether other devices take part now. Then the game goes on while it is minimised, and pictures are
    /// taken in real time.
    Callable<bool()> isShared = [] { return false; };

    /// Runs until the window is closed or the game quits.
    void Run(Engine& engine);
    /// Runs for so many seconds of simulated time, as fast as it can, and saves what is seen then as a PNG.
    /// The time stops while other threads work: with the same random numbers, the picture is the same.
    void RunToShot(Engine& engine, const std::string& file, float seconds);
    /// What happens to a frame of a film.
    enum class Take { Unseen, Seen, Kept, Last };
    /// Runs and saves many pictures on one sheet. The director is asked after each frame what to do with the
    /// next one.
    void RunToSheet(Engine& engine, const std::string& file, const std::function<Take()>& director);
    /// Saves the last frame as a PNG.
    static void SaveScreen(const std::string& name);

private:
    /// Tells the game when the player turns to another window, and when he comes back.
    void FollowPlayer();
    /// Sleeps until the window is restored.
    void Rest();
    void StepShot(Engine& engine, bool isSeen);
    /// Ends the frame, which lasts at least this long. Returns the seconds since the last one.
    float EndFrame(float shortest);
    static void Save(const Texture& picture, const std::string& name);

    SdlWindow _window;
    GlesRenderer _renderer;
    uint64_t _frameBegan;
    bool _isAway = false;
};

}  // namespace engine
