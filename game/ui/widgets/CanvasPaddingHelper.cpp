/*
 * Looks up an area's padding by its exact name and returns it only when the platform and the
 * screen's pixel size both match a listed phone.
 */
#include "game/ui/widgets/CanvasPaddingHelper.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "engine/system/System.h"

using namespace engine;

namespace {

struct Area {
    std::string_view key;
    Padding padding;
};
constexpr Area Areas[] = {
    {"Main", {.left = 85, .right = 85, .bottom = 38}},
    {"Avatar", {.left = 85}},
    {"Currency", {.right = 85}},
    {"Score", {.left = 85}},
    {"Network", {.left = 85}},
    {"MiniMap", {.right = 85}},
    {"Status", {.bottom = 28}},
    {"BackBtn", {.bottom = 28}},
};

// Width comes first, so these sizes match in landscape only; a screen of 1125 x 2436 gets no
// padding.
constexpr std::pair<int, int> BangScreenSizes[] = {{2688, 1242}, {2436, 1125}, {1792, 828}};

}  // namespace

bool CanvasPaddingHelper::IsIPhoneX() {
    // The simulated flag replaces only the platform test; the screen must still have a listed
    // size.
    const bool isIOS = *_isIOS || std::string_view(System::PlatformName) == "iOS";
    return isIOS && std::ranges::count(BangScreenSizes, std::pair(Screen::Width(), Screen::Height())) > 0;
}

Padding CanvasPaddingHelper::SafeArea(std::string_view key) {
    const auto* area = std::ranges::find(Areas, key, &Area::key);
    return area != std::end(Areas) && IsIPhoneX() ? area->padding : Padding();
}
