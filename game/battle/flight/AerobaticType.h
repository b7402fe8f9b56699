#pragma once

#include "game/common/GameEvent.h"

/// The manoeuvres of the player's plane.
enum class AerobaticType { None, Climbout, FlipFlop, RollLeft, RollRight };

namespace MessengerName {

/// A manoeuvre begins; the flag says whether it goes to the left.
inline constexpr GameEvent<AerobaticType, bool> MSG_StartAerobatic{"StartAerobatic"};
/// A roll comes to its end, in so many seconds.
inline constexpr GameEvent<AerobaticType, float> MSG_EndingAeroHorizRoll{"EndingAeroHorizRoll"};

}  // namespace MessengerName
