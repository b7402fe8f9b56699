/*
 * Declares ground unit actions that add nothing to what they inherit from GroundUnitAction.
 */
#pragma once

#include "game/battle/ground/GroundUnitAction.h"

// They only stand there yet.

class AAGunAction : public GroundUnitAction {};
class AAMissileAction : public GroundUnitAction {};
class BalloonBombAction : public GroundUnitAction {};
class RadarUnitAction : public GroundUnitAction {};
