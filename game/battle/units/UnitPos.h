#pragma once

#include "engine/core/Text.h"
#include "engine/maths/Vector3.h"
#include "game/battle/units/SpecificType.h"
#include "game/battle/units/UnitKinds.h"

/// A unit that the computer is to bring into the battle.
struct UnitPos {
    int actorNr = 0;  // CloudContainer gives it another one
    engine::Text unitCode;
    SpecificType specificType = SpecificType::Planes;
    int grade = 1;
    Camp camp = Camp::Red;
    engine::Vector3 position;
    engine::Vector3 angle;  // in degrees
    int unitFlag = 0;       // 1 when it counts in the mission
    int lifeCount = 1;
    engine::Text alias = "";

    UnitPos() = default;
    /// A plane that pilots of this grade fly.
    UnitPos(SpecificType specificType, int grade);
};
