#pragma once

#include "engine/core/PerRun.h"
#include "engine/ui/LayoutGroup.h"

/// Knows how much space areas of the screen keep free on phones with a notch.
class CanvasPaddingHelper {
public:
    /// The free space in canvas units. It is zero on other devices, and for areas that are not listed.
    static engine::Padding SafeArea(std::string_view key);
    static bool IsIPhoneX();
    /// Tests call this to get the values for iOS.
    static void SimulateIOS() { *_isIOS = true; }

private:
    inline static engine::PerRun<bool> _isIOS;
};
