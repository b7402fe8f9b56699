#pragma once

#include "game/common/GameEvent.h"

/// The manoeuvres of the player's plane.
enum class AerobaticType { None, Climbout, FlipFlop, RollLeft, RollRight };

namespace MessengerName {

/// Also whether it goes to the left.
inline constexpr GameEvent<AerobaticType, bool> MSG_StartAerobatic{"StartAerobatic"};
/// Also how many seconds are left.
inline constexpr GameEvent<AerobaticType, float> MSG_EndingAeroHorizRoll{"EndingAeroHorizRoll"};

}  // namespace MessengerName
