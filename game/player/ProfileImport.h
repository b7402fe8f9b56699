#pragma once

#include "engine/data/Json.h"

/// Takes over what the game server says of the player and the game: each key goes to the profile or to the
/// record of the feature that owns it.
class ProfileImport {
public:
    /// In the order of our table, whatever the order of the data. What fails is logged, and the rest is done:
    /// "UserProfileUpdate" always tells the game at the end.
    static void ImportData(const engine::Json& data);
};
