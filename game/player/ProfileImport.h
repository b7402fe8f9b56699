#pragma once

#include "engine/core/PerRun.h"
#include "engine/data/Json.h"

/// Takes over what the game server says of the player and the game: each key goes to the profile or to the
/// record of the feature that owns it.
class ProfileImport {
public:
    /// In the order of our table, whatever the order of the data. What fails is logged, and the rest is done:
    /// "UserProfileUpdate" always tells the game at the end.
    static void ImportData(const engine::Json& data);

    /// What came for features that do not exist yet, as the server sent it.
    static const engine::Json& Unread() { return *_unread; }

private:
    inline static engine::PerRun<engine::Json> _unread;
};
