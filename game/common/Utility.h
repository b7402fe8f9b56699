#pragma once

#include "engine/core/Text.h"
#include "engine/scene/Routine.h"

namespace Common {

/// Asks about the device and the game as a whole.
class Utility {
public:
    static bool InternetReachabe();
    /// The name that folders and update requests use.
    static engine::Text GetPlatformName();
    /// A text for people, with a line for each known property of the device. For scripts.
    static engine::Text GetSystemInfo();
    /// Changes the screen's size. Nothing is drawn until that is done.
    static engine::Routine SetResolution(int width, int height, bool fullscreen);
    /// Deletes everything that the game has stored on this device. For scripts.
    static void ResetAllData();
};

}  // namespace Common
