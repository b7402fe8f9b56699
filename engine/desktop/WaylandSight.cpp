#include "engine/desktop/WaylandSight.h"

#include <SDL2/SDL_syswm.h>
#include <wayland-client-protocol.h>

#include <utility>

namespace engine {

namespace {
/// Some desktops ask hidden windows for a picture a second. There, the game goes on as if it was seen.
constexpr uint64_t LongestWait = 1500;  // milliseconds
}  // namespace

void WaylandSight::Ask(SDL_Window* window) {
    if (_question) return;
    SDL_SysWMinfo system;
    SDL_VERSION(&system.version);
    if (!SDL_GetWindowWMInfo(window, &system) || system.subsystem != SDL_SYSWM_WAYLAND) return;
    static constexpr wl_callback_listener Answer{
        [](void* sight, wl_callback*, uint32_t) { static_cast<WaylandSight*>(sight)->Forget(); }};
    _question = wl_surface_frame(system.info.wl.surface);
    wl_callback_add_listener(_question, &Answer, this);
    _asked = SDL_GetTicks64();
}

void WaylandSight::Forget() {
    if (_question) wl_callback_destroy(std::exchange(_question, nullptr));
}

bool WaylandSight::IsHidden() const { return _question && SDL_GetTicks64() - _asked > LongestWait; }

}  // namespace engine
