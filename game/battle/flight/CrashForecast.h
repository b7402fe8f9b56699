#pragma once

class PlayerPlaneAction;

/// Foresees crashes of the player's plane.
class CrashForecast {
public:
    /// Whether the plane reaches land or sea unless the player pulls up now.
    static bool WillCrash(const PlayerPlaneAction& plane);
};
