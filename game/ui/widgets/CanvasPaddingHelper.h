#pragma once

#include "engine/core/PerRun.h"
#include "engine/ui/LayoutGroup.h"

/// How much the areas of the screen keep free on phones with a notch.
class CanvasPaddingHelper {
public:
    /// In canvas units. Nothing on other devices, and for areas that are not listed.
    static engine::Padding SafeArea(std::string_view key);
    static bool IsIPhoneX();
    /// As if the game ran on iOS, for tests.
    static void SimulateIOS() { *_isIOS = true; }

private:
    inline static engine::PerRun<bool> _isIOS;
};
