#pragma once

#include <cstdint>

/// The kinds of units in a battle. Tables and servers know them by name and number.
enum class SpecificType : uint8_t {
    Planes,
    RobotPlanes,  // rivals that fly like a player
    BossPlanes,
    BalloonBomb,
    AAGun,
    AAMissile,
    RadarUnit,
    Pilotless,
    None
};

inline bool StandsOnGround(SpecificType type) {
    return type >= SpecificType::AAGun && type <= SpecificType::RadarUnit;
}
