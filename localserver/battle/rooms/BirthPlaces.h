#pragma once

#include <vector>

#include "game/battle/units/Coord.h"
#include "game/battle/units/UnitKinds.h"
#include "game/config/TerrainName.h"

/// Chooses where planes enter a battle against others.
class BirthPlaces {
public:
    explicit BirthPlaces(TerrainName terrain);

    /// The place at the beginning. The planes of each side fly next to each other, towards the other side.
    Coord AtStart(Camp camp, int number) const;
    /// A place away from the enemies, but within the battle, in the direction of the nearest one.
    Coord Away(const std::vector<engine::Vector3>& enemies) const;
    /// A place within this distance of the battle's middle, for targets.
    Coord Around(float radius) const;

private:
    engine::Vector3 OnRing(float angle, float radius) const;

    engine::Vector3 _middle;
    float _minRadius, _maxRadius;
    /// The direction of the blue side, in degrees.
    float _angle;
};
