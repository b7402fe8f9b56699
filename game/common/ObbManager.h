#pragma once

/// The files that a store delivers beside the application. Only Android has such files.
class ObbManager {
public:
    /// Whether the game can continue without waiting for them.
    static bool ObbLoaded() { return true; }
};
