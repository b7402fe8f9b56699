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
    /// Whether a robot turns hard on a target that sits on his tail. Ask whenever he could.
    static bool CanSearchSpecialBack(AIEntity* entity);

private:
    /// Rolls twice while the plane slides to that side; 1 is right.
    static void DoRoll(AIEntity* entity, float side);
    static void DoBack(AIEntity* entity);
    static void DoRapidBack(AIEntity* entity);
    static void DoTop(AIEntity* entity);

    /// After a loop: turns upright, with the wings level, and ends the manoeuvre.
    static void Level(AIEntity* entity);
};
