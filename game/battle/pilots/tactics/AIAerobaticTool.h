#pragma once

#include "game/battle/pilots/tactics/AIAerobaticCmd.h"

class AIEntity;

/// Flies the evasive manoeuvres of computer pilots.
class AIAerobaticTool {
public:
    /// Flies a frame of the manoeuvre.
    static void DoAerobatic(AIEntity* entity, AIAerobaticType command);
    /// Ends the manoeuvre and the alarm.
    static void setSpecialMoveReset(AIEntity* entity);
    /// Whether a robot now turns hard towards a target that is behind him. It draws by chance, so ask only
    /// when he could.
    static bool CanSearchSpecialBack(AIEntity* entity);

private:
    /// Rolls twice while the plane slides to that side: 1 is right, -1 left.
    static void DoRoll(AIEntity* entity, float side);
    static void DoBack(AIEntity* entity);
    static void DoRapidBack(AIEntity* entity);
    static void DoTop(AIEntity* entity);

    /// Ends a loop: turns the plane upright, with level wings, and ends the manoeuvre.
    static void Level(AIEntity* entity);
};
