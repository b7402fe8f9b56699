#pragma once

#include "engine/core/Text.h"

/// Keys that come with the build.
class EmbeddedConfig {
public:
    /// Of the game-server channel.
    static engine::Text Http() { return "local"; }
};
