#pragma once

#include "game/battle/units/SpecificType.h"

/// The sprite that stands for units of this kind, beside a number or in an arrow. None for those without one.
const char* UnitIcon(SpecificType type);

/// The sprite that tells wingmen from players.
const char* PilotIcon(bool isWingman);
