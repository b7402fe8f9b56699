#pragma once

#include "engine/core/Text.h"
#include "engine/maths/Vector3.h"
#include "game/battle/units/SpecificType.h"
#include "game/battle/units/UnitKinds.h"

/// Describes a unit that the computer drives, and that is to be created.
struct UnitPos {
    int actorNr = 0;  // chosen by CloudContainer
    engine::Text unitCode;
    SpecificType specificType = SpecificType::Planes;
    int grade = 1;
    Camp camp = Camp::Red;
    engine::Vector3 position;
    engine::Vector3 angle;  // in degrees
    int unitFlag = 0;       // 1 when the unit counts in the mission
    int lifeCount = 1;
    engine::Text alias = "";

    UnitPos() = default;
    /// Describes a plane whose pilot has this grade.
    UnitPos(SpecificType specificType, int grade);
};
