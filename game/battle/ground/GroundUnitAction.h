#pragma once

#include "game/battle/pilots/INpcAction.h"
#include "game/battle/units/UnitActionBase.h"
#include "game/battle/units/UnitHierarchyKeeper.h"

/// What a unit does that flies nowhere.
class GroundUnitAction : public UnitActionBase, public INpcAction {
public:
    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    float GetSpeed() const override { return 0; }
    int GetGrade() const override { return _grade; }

private:
    int _grade = 0;
};

/// A radar does nothing, but makes it harder to aim missiles: see RadarUnitAttr.
class RadarUnitAction : public GroundUnitAction {};
