#pragma once

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Callable.h"
#include "engine/desktop/WaylandSight.h"
#include "engine/input/InputEvent.h"
#include "engine/maths/Rect.h"
#include "engine/render/Texture.h"
#include "engine/system/System.h"

namespace engine {

/// The window with its OpenGL ES context. When the system tells the program to end, or its terminal is
/// closed, the window closes as by its own button.
class SdlWindow {
public:
    /// Without a size, it fits the screen. Edges are smoothed when there is a graphics card that can do so.
    SdlWindow(const std::string& title, int width = 0, int height = 0);
    ~SdlWindow();
    SdlWindow(const SdlWindow&) = delete;

    /// What desktops show beside the window's title.
    void SetIcon(const Texture& picture);

    /// Wishes for a full screen if the player had one when he played last.
    static void RecallFullScreen();
    /// Applies the game's wishes for the display that have changed.
    void Follow(const System::Display& wishes);

    /// Tells the player something when there is no window yet. Without a display, nothing happens.
    static void Tell(const std::string& title, const std::string& message);

    /// Hands over what was touched and typed since the last call.
    void ReadEvents(const Callable<void(const InputEvent&)>& input);
    bool IsClosed() const { return _closed; }
    /// Or covered, or on another workspace: Wayland doesn't tell which. Whoever plays sees the window,
    /// however late the desktop asks for a picture.
    bool IsMinimised() const { return _minimised || (!_hasFocus && _sight.IsHidden()); }
    /// Whether the player plays, and not with another window.
    bool IsInFront() const { return _hasFocus && !_minimised; }
    /// Returns soon without one, too: on Wayland, a window that is seen again may get none.
    void WaitForEvent() { SDL_WaitEventTimeout(nullptr, 500); }
    /// The mouse's pointer looks like a hand over what can be pressed.
    void ShowHand(bool isHand);
    /// Hides the pointer while the mouse goes as far as it likes. Afterwards it is where the right button was
    /// pressed.
    void HoldPointer(bool isHeld);
    /// What the player's keyboard shows on a key.
    static Text PrintedOn(std::string_view key);

    /// Takes characters only while the player types somewhere. Elsewhere keys are commands, which a Chinese
    /// keyboard must not gather into words. What it offers appears at this place, in pixels.
    void LetType(const std::optional<Rect>& place);

    /// Begins a frame. Where nothing is drawn, the window would show what the driver's memory had before.
    void Blacken();
    /// Shows what was drawn since the last call. Waits until the driver has at most two unfinished frames:
    /// more of them would take memory, and delay what the player sees.
    void Present();

private:
    struct Finger {
        static constexpr SDL_FingerID None = -1;

        SDL_FingerID id = None;
        Vector2 place;
    };

    void Open(const std::string& title, const SDL_Rect& place, int samples);
    void Close();
    void Read(const SDL_Event& event, const Callable<void(const InputEvent&)>& input);
    void ReadChange(int change, const Callable<void(const InputEvent&)>& input);
    std::optional<InputEvent> ReadInput(const SDL_Event& event);
    std::optional<InputEvent> ReadMouse(const SDL_Event& event);
    std::optional<InputEvent> ReadMouseButton(const SDL_MouseButtonEvent& event);
    void LetGo(const Callable<void(const InputEvent&)>& input);
    void LetMouseGo(const Callable<void(const InputEvent&)>& input);
    bool IsMouseTouching() const { return _leftRelease && _leftRelease->kind == InputKind::TouchUp; }
    InputEvent ReadFinger(const SDL_TouchFingerEvent& event, InputKind kind);
    /// How many pixels the picture has for one of the window's own units.
    float PixelsPerUnit() const;
    Vector2 PixelAt(const SDL_Point& place) const;
    size_t PlaceOf(SDL_FingerID finger);
    void Measure();
    void WaitFor(GLsync& frame);

    SDL_Window* _window = nullptr;
    SDL_GLContext _context = nullptr;
    std::array<GLsync, 2> _underway{};  // the ends of the last two frames, the older one first
    System::Display _wishes;
    WaylandSight _sight;
    bool _closed = false;
    bool _minimised = false;
    bool _hasFocus = true;
    // What it means when these buttons of the mouse are released; nothing while they are up.
    std::optional<InputEvent> _leftRelease;
    std::optional<InputEvent> _rightRelease;
    bool _isHand = false;
    SDL_Point _rightPress{};                // where the right button was pressed last
    std::optional<SDL_Point> _heldPointer;  // where the pointer is while it is hidden
    std::optional<Rect> _typingPlace;
    std::array<SDL_Cursor*, 2> _pointers{};  // the arrow and the hand
    std::vector<Finger> _fingers;            // a finger's index here, after the mouse, is its number
};

}  // namespace engine
