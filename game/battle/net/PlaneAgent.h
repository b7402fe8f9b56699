#pragma once

#include "game/battle/net/Unit.h"

/// What the room knows of a plane.
class PlaneAgent : public Photon::Unit {};
