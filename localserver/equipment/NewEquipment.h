#pragma once

#include "game/common/Cost.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"

/// Draws a piece of this type and level, with its effect and strength.
engine::Text DrawEquipment(EquipmentType type, int level);
/// Draws a kind of prototype modules.
CostType DrawModule();
