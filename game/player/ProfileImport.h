#pragma once

#include "engine/data/Json.h"

/// Reads what the game server sends about the player and the game: each key goes to the profile, or to the
/// record of the feature that owns it.
class ProfileImport {
public:
    /// Imports the data in the order of the table. An error in one value is logged, and all others are
    /// imported. At the end records tell that they were read, and "UserProfileUpdate" always tells the game.
    static void ImportData(const engine::Json& data);
};
