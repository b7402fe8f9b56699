#pragma once

/// Notes events that are handled later, when the player can see them, perhaps in another scene.
class GameWatchdog {
public:
    /// Notes a new level until the player has seen it, and how many he has gained with it.
    static void PutEvent_PlayerUpgrade(int level, int gained);
    static bool HasEvent_PlayerUpgrade();
    /// Shows the new level, if one was noted, and what has opened since the last one that he has seen.
    static void SeekEvent_PlayerUpgrade();

    /// Notes that the game server has changed the profile. In the hangar the game asks for it immediately.
    static void PutEvent_RequestUpdateUserProfile();
    /// Asks the server for the profile if it has changed. Returns whether it had.
    static bool SeekEvent_RequestUpdateUserProfile();
};
