#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "game/equipment/EquipmentEffect.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"

/// What equipment does: EquipmentData.asset.
class EquipmentData : public engine::Asset {
public:
    /// The effects 1, 2, 3 of each type.
    engine::OrderedMap<EquipmentType, std::vector<EquipmentEffect>> EffectTypeData;
    /// How much an effect improves: for each level a list from the weakest piece to the strongest.
    engine::OrderedMap<EquipmentEffect, std::vector<std::vector<float>>> AttrValueData;
};
