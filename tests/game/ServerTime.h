#pragma once

#include "game/player/TimeManager.h"

/// Sets the server's clock, by which the game counts days and weeks.
inline void SetServerTime(const engine::DateTime& time) {
    TimeManager::InstAC()->ResetServerTime(TimeManager::GetUnixTimeStamp(time) * 1000);
}
