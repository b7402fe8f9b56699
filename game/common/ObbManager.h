#pragma once

/// The files that a store delivers beside the application. Only Android has them.
class ObbManager {
public:
    /// Whether the game can go on without waiting for them.
    static bool ObbLoaded() { return true; }
};
