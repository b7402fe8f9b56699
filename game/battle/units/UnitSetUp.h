#pragma once

#include "game/battle/net/RoomTable.h"
#include "game/battle/units/UnitPos.h"

/// What a computer's unit of this kind and grade is worth, for the table from which it is made. An error for
/// a grade that its table lacks.
void AddProperties(RoomTable& parameters, const UnitPos& unit);
