#pragma once

#include "game/battle/pilots/tactics/AIAerobaticCmd.h"

class AIEntity;

/// Flies the evasive manoeuvres of computer pilots.
class AIAerobaticTool {
public:
    /// A frame of it.
    static void DoAerobatic(AIEntity* entity, AIAerobaticType command);
    /// The manoeuvre and the alarm are over.
    static void setSpecialMoveReset(AIEntity* entity);
    /// Whether a robot turns hard on a target on his tail. Ask whenever he could.
    static bool CanSearchSpecialBack(AIEntity* entity);
};
