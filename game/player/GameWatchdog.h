#pragma once

/// What is noted now and done when the player can see it, perhaps in another scene.
class GameWatchdog {
public:
    /// Only for as long as this scene.
    static void PutEvent_PlayerUpgrade(int level);
    /// Shows the new level, if there is one.
    static void SeekEvent_PlayerUpgrade();

    /// The game server knows something new of the player. In the hangar he gets it at once.
    static void PutEvent_RequestUpdateUserProfile();
    /// Asks for it, if it is still to come; whether it was.
    static bool SeekEvent_RequestUpdateUserProfile();
};
