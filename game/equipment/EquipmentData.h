#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/equipment/EquipmentEffect.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"

/// The effects of equipment: EquipmentData.asset.
class EquipmentData : public engine::Asset {
public:
    /// For each type, its effects with the numbers 1, 2 and 3.
    engine::OrderedMap<EquipmentType, std::vector<EquipmentEffect>> EffectTypeData;
    /// The strength of each effect: for each level a list from the weakest piece to the strongest.
    engine::OrderedMap<EquipmentEffect, std::vector<std::vector<float>>> AttrValueData;
};
