#pragma once

#include <cstdint>

#include "game/common/RecordFields.h"

/// Somebody asks to join a team.
struct PendingData {
    int id = 0;  // the player
    int medal = 0;
    int64_t time = 0;  // in seconds on the server's clock
    engine::Text name;
    engine::Text avatar;

    /// {"name": "Ann", "time": 1577836800, "medal": 320, "avatar": ""}
    void Fields(RecordFields& record) {
        record("name", name)("medal", medal)("avatar", avatar).Moment("time", time);
    }
};
