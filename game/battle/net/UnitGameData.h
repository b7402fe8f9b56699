#pragma once

#include "engine/core/Shared.h"
#include "game/battle/units/UnitKinds.h"

namespace Photon {

/// Who a unit is to its room.
class UnitGameData : public engine::Shared {
public:
    int ActorNr = 0;
    ::Camp Camp = ::Camp::Null;
    ::PhotonUnitType PhotonUnitType = ::PhotonUnitType::Player;
    int RandomSeed = 0;
};

}  // namespace Photon
