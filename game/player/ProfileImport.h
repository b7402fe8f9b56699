#pragma once

#include "engine/core/PerRun.h"
#include "engine/data/Json.h"

/// Takes over what the game server says of the player: each key goes to the profile or to the record of the
/// feature that owns it.
class ProfileImport {
public:
    /// In the order of our table, whatever the order of the data. A value that does not fit is logged, and
    /// the others are taken over.
    static void ImportUserData(const engine::Json& data);

    /// What came for features that do not exist yet, as the server sent it.
    static const engine::Json& Unread() { return *_unread; }

private:
    inline static engine::PerRun<engine::Json> _unread;
};
