#pragma once

/// What the device remembers of the player. It remembers nothing yet.
class LocalUserProfile {
public:
    /// The next keys are formed with the player's present id.
    static void ClearKeyCaches() {}
};
