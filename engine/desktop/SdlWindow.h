#pragma once

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Callable.h"
#include "engine/input/InputEvent.h"
#include "engine/system/System.h"

namespace engine {

/// The window with its OpenGL ES context. The system's signals to end close it like its own button does.
class SdlWindow {
public:
    /// Edges are smooth where that costs little; always, for pictures to keep.
    SdlWindow(const std::string& title, int width, int height, bool alwaysSmooth = false);
    ~SdlWindow();
    SdlWindow(const SdlWindow&) = delete;

    /// Takes over what the game wishes of the display, where that changed.
    void Follow(const System::Display& wishes);

    /// Hands over what was touched and typed since the last call.
    void ReadEvents(const Callable<void(const InputEvent&)>& input);
    bool IsClosed() const { return _closed; }
    bool IsMinimised() const { return _minimised; }
    void WaitForEvent() { SDL_WaitEvent(nullptr); }

    /// Shows what was drawn since the last call. It waits while two frames are on their way already: more of
    /// them would take memory, and the player would see late what he does.
    void Present();

private:
    void Open(const std::string& title, int width, int height, int samples);
    void Close();
    void Read(const SDL_Event& event, const Callable<void(const InputEvent&)>& input);
    void ReadChange(int change);
    std::optional<InputEvent> ReadInput(const SDL_Event& event);
    std::optional<InputEvent> ReadMouse(const SDL_Event& event);
    InputEvent ReadFinger(const SDL_TouchFingerEvent& event, InputKind kind);
    Vector2 PixelAt(int x, int y) const;
    int FingerNumber(SDL_FingerID finger);
    void Measure();
    void WaitFor(GLsync& frame);

    SDL_Window* _window = nullptr;
    SDL_GLContext _context = nullptr;
    std::array<GLsync, 2> _underway{};  // the end of each of the last frames, the older one in front
    System::Display _wishes;
    bool _closed = false;
    bool _minimised = false;
    bool _mouseDown = false;
    std::vector<SDL_FingerID> _fingers;  // a finger's number is its place here, after the mouse
};

}  // namespace engine
