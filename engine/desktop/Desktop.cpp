/*
 * Drives the engine frame by frame: live in a window, up to one picture, or for a sheet of
 * pictures. A live frame first ends the one before, which gives the length of the step, then reads
 * events, fits the window to the game's wishes and steps the engine. Picture runs go through
 * StepShot, with a fixed step unless the game is shared. The active renderer is global and is
 * empty for frames that are not drawn, so each frame sets it before its step.
 */
#include "engine/desktop/Desktop.h"

#include <fstream>

#include "engine/audio/AudioSource.h"
#include "engine/core/Error.h"
#include "engine/input/Input.h"
#include "engine/render/ContactSheet.h"
#include "engine/render/Pictures.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "engine/threads/Underway.h"
#include "engine/ui/Pointers.h"

namespace engine {

namespace {
/// After a long pause, a step of game time is no longer than this, since moving things would jump over their
/// targets.
constexpr float LongestStep = 1.0f / 3;

constexpr float ShotStep = 1.0f / 30;
/// Frames before a shot are not drawn, except for the last ones: some elements need two frames until they
/// have their places.
constexpr int DrawnFrames = 3;
/// Seconds to wait for a server before a shot. One that runs answers earlier.
constexpr float LongestWait = 30;

float SecondsSince(uint64_t instant) {
    return static_cast<float>(SDL_GetPerformanceCounter() - instant) /
           static_cast<float>(SDL_GetPerformanceFrequency());
}
}  // namespace

// The window is declared before the renderer, so it is made first and destroyed last.
Desktop::Desktop(const std::string& title, int width, int height)
    : _window(title, width, height), _frameBegan(SDL_GetPerformanceCounter()) {
    Renderer::SetActive(&_renderer);
    Input::SetKeyboard(&SdlWindow::PrintedOn);
}

// Takes back the global hooks before the members go, so that none points to a destroyed renderer.
Desktop::~Desktop() {
    Renderer::SetActive(nullptr);
    Input::SetKeyboard(nullptr);
}

void Desktop::SetIcon(const std::string& file) {
    // A file that cannot be read counts as empty. Without a decoded picture the window keeps its
    // icon.
    const std::string bytes = Files::Read(file).value_or("");
    if (const auto icon = DecodePicture({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()}))
        _window.SetIcon(*icon);
}

void Desktop::Run(Engine& engine) {
    SdlWindow::RecallFullScreen();
    while (!System::WantsToQuit()) {
        const float step = EndFrame(1 / System::Wishes().frameRate);
        _window.ReadEvents(input);
        if (_window.IsClosed()) break;
        FollowPlayer();
        _window.HoldPointer(Input::IsMouseSteering() && _window.IsInFront());
        // The time spent resting falls into the next frame's step, which is why the engine gets
        // LongestStep as a limit.
        if (_window.IsMinimised() && !System::Wishes().runsInBackground && !isShared()) Rest();
        _window.Follow(System::Wishes());
        _window.ShowHand(Pointers::Hovered());
        _window.LetType(Input::TypingPlace());
        const bool isSeen = !_window.IsMinimised();
        // A minimised game that does not rest still steps, but without a renderer.
        Renderer::SetActive(isSeen ? &_renderer : nullptr);
        if (isSeen) _window.Blacken();
        engine.Step(step, LongestStep);
        if (isSeen) _window.Present();
    }
}

void Desktop::RunToShot(Engine& engine, const std::string& file, float seconds) {
    // Counts down, so that the last DrawnFrames steps are the drawn ones. Two seconds make 60
    // steps, and zero seconds still make one.
    for (int left = std::max(1, RoundToInt(seconds / ShotStep)); left > 0; --left) {
        StepShot(engine, left <= DrawnFrames);
    }
    SaveScreen(file);
}

void Desktop::RunToSheet(Engine& engine, const std::string& file, const std::function<Take()>& director) {
    ContactSheet sheet;
    // The director is also asked before the first frame. Last ends the film without another step.
    for (Take take = director(); take != Take::Last; take = director()) {
        StepShot(engine, take != Take::Unseen);
        if (take == Take::Kept) sheet.Add(RenderTarget::ReadScreen());
    }
    Save(*sheet.Develop(), file);
}

void Desktop::StepShot(Engine& engine, bool isSeen) {
    _window.ReadEvents(input);
    // An error rather than a return, so that no picture of an unfinished run is saved.
    if (_window.IsClosed() || System::WantsToQuit()) throw Error("the game ended before its picture");
    Renderer::SetActive(isSeen ? &_renderer : nullptr);
    // Lets work on other threads finish before the step, so that its results do not depend on
    // their speed.
    Underway::Wait(LongestWait);
    // A shared game keeps to the clock, with EndFrame sleeping out the step. Otherwise the step is
    // simulated and nothing waits for it.
    isShared() ? engine.Step(EndFrame(ShotStep), LongestStep) : engine.Step(ShotStep);
}

void Desktop::FollowPlayer() {
    const bool isAway = !_window.IsInFront() && !System::Wishes().runsInBackground;
    // Stores the new state and compares the old one, so the scenes hear of a change once and not
    // in each frame.
    if (std::exchange(_isAway, isAway) != isAway) Scenes::TellPause(isAway);
}

void Desktop::Rest() {
    Audio::Pause();
    while (_window.IsMinimised() && !_window.IsClosed()) {
        _window.WaitForEvent();
        _window.ReadEvents(input);
    }
    // The window may be in front again, and the scenes should hear of it before the next step.
    FollowPlayer();
}

float Desktop::EndFrame(float shortest) {
    const float left = shortest - SecondsSince(_frameBegan);
    if (left > 0) SDL_Delay(static_cast<uint32_t>(left * 1000));
    // Measured again after the sleep, since SDL_Delay takes whole milliseconds and may last longer
    // than asked.
    const float lasted = SecondsSince(_frameBegan);
    _frameBegan = SDL_GetPerformanceCounter();
    return lasted;
}

void Desktop::SaveScreen(const std::string& name) { Save(*RenderTarget::ReadScreen(), name); }

void Desktop::Save(const Texture& picture, const std::string& name) {
    const auto bytes = EncodePng(picture);
    std::ofstream file(name, std::ios::binary);
    file.write(reinterpret_cast<const char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
    // A stream keeps its failure, so this one check also covers a file that did not open or a
    // write that failed.
    if (!file.flush()) throw Error("cannot write " + name);
}

}  // namespace engine
