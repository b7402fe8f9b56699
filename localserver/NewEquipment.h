#pragma once

#include "game/equipment/EquipmentRecordIndexDetail.h"

/// A piece of this type and level. What it does, and how well, is chance.
engine::Text DrawEquipment(EquipmentType type, int level);
