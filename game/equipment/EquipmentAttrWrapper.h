#pragma once

#include "engine/core/FindOr.h"
#include "game/equipment/EquipmentDataMgr.h"

/// The effects of all equipment of a plane, added up.
class EquipmentAttrWrapper {
public:
    EquipmentAttrWrapper() = default;
    /// The pieces are named by their indices. The effect of strengthened ones is doubled.
    explicit EquipmentAttrWrapper(const std::vector<engine::Text>& equipList,
                                  const std::vector<engine::Text>& strengthenEquip = {})
        : _attrDic(EquipmentDataMgr::Inst()->CalcTotalEffect(equipList, strengthenEquip)) {}

    float GetEquipmentAttrValue(EquipmentEffect effect) const { return engine::FindOr(_attrDic, effect, 0); }

private:
    EquipmentDataMgr::Effects _attrDic;
};
