#pragma once

#include "game/battle/net/Unit.h"

/// What the room knows of a ground unit.
class EtcUnitAgent : public Photon::Unit {};
