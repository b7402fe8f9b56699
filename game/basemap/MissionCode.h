#pragma once

#include "engine/core/Text.h"
#include "game/config/GameMode.h"

/// A mission as the map's records name it: "4_12" is a Map_Blitz of level 12.
struct MissionCode {
    GameMode mode = GameMode::Null;
    int level = 0;

    /// Throws when there is no such mission.
    static MissionCode Parse(const engine::Text& code);
    engine::Text ToText() const;

    bool operator==(const MissionCode&) const = default;
};
