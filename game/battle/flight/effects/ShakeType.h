#pragma once

#include "game/common/GameEvent.h"

/// Why the camera behind the player's plane trembles.
enum class ShakeType { LostSpeed, CannonFire, ShootByMissile, ShootByCannon, UpSpeed, NormalFly, MovieShake };

namespace MessengerName {
inline constexpr GameEvent<ShakeType> MSG_ShakeCameraBegin{"ShakeCameraBegin"};
/// Ends those that do not end by themselves.
inline constexpr GameEvent<ShakeType> MSG_ShakeCameraEnd{"ShakeCameraEnd"};
}  // namespace MessengerName
