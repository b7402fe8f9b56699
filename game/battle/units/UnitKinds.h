#pragma once

#include <cstdint>

// These kinds are known to tables and servers by name and number.

enum class Camp : uint8_t { Null, Red, Blue };

/// Who drives a unit.
enum class UnitType { PlayerPlane, RemotePlayerPlane, AIPlane, Etc };

enum class DamageSource : uint8_t { Unknown, Cannon, Missile, Bomb, Plane, Terrain };

/// The kinds of units that the room's server distinguishes.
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
