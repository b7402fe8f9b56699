#pragma once

#include "engine/data/Json.h"

/// What a correction of the clock has changed in a player's values, so that it can be undone after he has
/// played on.
class MovedTimes {
public:
    static engine::Json Between(const engine::Json& former, const engine::Json& corrected);
    /// The values as they would be without that correction.
    static engine::Json PutBack(engine::Json values, const engine::Json& moved);
};
