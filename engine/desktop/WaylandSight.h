#pragma once

#include <SDL2/SDL.h>

struct wl_callback;

namespace engine {

/// Finds out on Wayland whether a window is hidden. Desktops don't say so there, but no longer ask for its
/// next picture.
class WaylandSight {
public:
    /// Before a picture is shown: lets the desktop say when it wants the one after it. Does nothing
    /// elsewhere.
    void Ask(SDL_Window* window);
    /// Before the window closes.
    void Forget();
    bool IsHidden() const;

private:
    wl_callback* _question = nullptr;  // until it is answered
    uint64_t _asked = 0;
};

}  // namespace engine
