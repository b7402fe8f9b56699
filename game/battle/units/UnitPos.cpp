/*
 * Takes a unit's plane code from the attributes of its pilot's grade.
 */
#include "game/battle/units/UnitPos.h"

#include "game/battle/pilots/AIPlaneAttrMgr.h"

UnitPos::UnitPos(::SpecificType specificType, int grade)
    : unitCode(AIPlaneAttrMgr::Inst()->GetAttr(grade).GetPlaneCode()),
      specificType(specificType),
      grade(grade) {}
