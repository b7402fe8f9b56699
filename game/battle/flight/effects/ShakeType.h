#pragma once

#include "game/common/GameEvent.h"

/// Why the camera behind the player's plane trembles.
enum class ShakeType { LostSpeed, CannonFire, ShootByMissile, ShootByCannon, UpSpeed, NormalFly, MovieShake };

namespace MessengerName {
inline constexpr GameEvent<ShakeType> MSG_ShakeCameraBegin{"ShakeCameraBegin"};
/// Ends a shake that does not end by itself.
inline constexpr GameEvent<ShakeType> MSG_ShakeCameraEnd{"ShakeCameraEnd"};
}  // namespace MessengerName
