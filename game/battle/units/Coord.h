#pragma once

#include "engine/core/Shared.h"
#include "engine/maths/Vector3.h"

/// The place of a unit, and its rotation in degrees.
struct Coord {
    engine::Vector3 position;
    engine::Vector3 angle;

    bool operator==(const Coord&) const = default;
};
