#pragma once

#include <cstdint>

// Kinds that tables and servers know by name and number.

enum class Camp : uint8_t { Null, Red, Blue };

/// Who drives a unit.
enum class UnitType { PlayerPlane, RemotePlayerPlane, AIPlane, Etc };

enum class DamageSource : uint8_t { Unknown, Cannon, Missile, Bomb, Plane, Terrain };

/// What a unit is to the room's server.
enum class PhotonUnitType : uint8_t {
    Player,
    NPCPlane,
    BossPlane,
    BalloonBomb,
    AAGun,
    AAMissile,
    RadarUnit,
    Pilotless
};
