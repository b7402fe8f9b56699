#pragma once

#include <vector>

#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitKinds.h"
#include "game/config/TerrainName.h"

/// Where planes enter a battle against others.
class BirthPlaces {
public:
    explicit BirthPlaces(TerrainName terrain);

    /// Both sides fly towards each other, each side by side.
    Coord AtStart(Camp camp, int number) const;
    /// Away from the enemies, but not out of the battle, and turned towards the closest one.
    Coord Away(const std::vector<engine::Vector3>& enemies) const;
    /// Somewhere within this distance of the battle's middle, for what is fought for.
    Coord Around(float radius) const;

private:
    engine::Vector3 OnRing(float angle, float radius) const;

    engine::Vector3 _middle;
    float _minRadius, _maxRadius;
    /// Of the blue side, in degrees.
    float _angle;
};
