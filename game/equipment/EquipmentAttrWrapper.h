#pragma once

#include "engine/core/FindOr.h"
#include "game/equipment/EquipmentDataMgr.h"

/// What the equipment of a plane does together.
class EquipmentAttrWrapper {
public:
    EquipmentAttrWrapper() = default;
    /// By their indices. Those that are being strengthened count twice.
    explicit EquipmentAttrWrapper(const std::vector<engine::Text>& equipList,
                                  const std::vector<engine::Text>& strengthenEquip = {})
        : _attrDic(EquipmentDataMgr::Inst()->CalcTotalEffect(equipList, strengthenEquip)) {}

    float GetEquipmentAttrValue(EquipmentEffect effect) const { return engine::FindOr(_attrDic, effect, 0); }

private:
    EquipmentDataMgr::Effects _attrDic;
};
