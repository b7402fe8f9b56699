#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Routine.h"

namespace Common {

/// The device, and the game as a whole.
class Utility {
public:
    static bool InternetReachabe();
    /// The name that folders and update requests use.
    static engine::Text GetPlatformName();
    /// For people, a line for each thing that is known of the device.
    static engine::Text GetSystemInfo();
    /// True while the screen changes, when nothing is drawn.
    static engine::Routine SetResolution(int width, int height, bool fullscreen);
    /// Deletes all that the game keeps on this device.
    static void ResetAllData();
};

}  // namespace Common
