#pragma once

#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitPos.h"

/// Adds the values of a unit of this kind and grade to the table from which it is created. A grade that its
/// own table lacks is an error.
void AddProperties(RoomTable& parameters, const UnitPos& unit);
