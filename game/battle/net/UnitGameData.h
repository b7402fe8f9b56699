#pragma once

#include "engine/core/Shared.h"
#include "game/battle/units/UnitKinds.h"

namespace Photon {

/// What the room and the others know of a unit.
class UnitGameData : public engine::Shared {
public:
    int ActorNr = 0;
    ::Camp Camp = ::Camp::Null;
    ::PhotonUnitType PhotonUnitType = ::PhotonUnitType::Player;
    int RandomSeed = 0;
};

}  // namespace Photon
