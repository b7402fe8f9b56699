#pragma once

/// What is noted now and done when the player can see it, perhaps in another scene.
class GameWatchdog {
public:
    static void PutEvent_PlayerUpgrade(int level) {}
    /// Shows the new level, if there is one.
    static void SeekEvent_PlayerUpgrade() {}
};
