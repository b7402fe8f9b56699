#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"

/// What all that can be done with a piece of equipment costs. There is no price for what the table lacks.
class EquipmentSynthesizeMgr : public DataMgrSingleton<EquipmentSynthesizeMgr> {
public:
    Cost GetPrice(EquipmentType type, int level) const { return Find(type, level).price; }
    /// What remains of it.
    Cost GetReclaim(EquipmentType type, int level) const { return Find(type, level).reclaim; }
    Cost GetStrengthenPrice(EquipmentType type, int level) const { return Find(type, level).strengthen; }
    /// In seconds.
    int GetStrengthenSustain(EquipmentType type, int level) const { return Find(type, level).sustain; }

    // These depend on the plane.
    Cost GetInstallPrice(const engine::Text& planeCode, EquipmentType type, int level) const;
    Cost GetUninstalPrice(const engine::Text& planeCode, EquipmentType type, int level) const;

protected:
    void LoadConfig() override;

private:
    struct Item {
        Cost price = Cost::None;
        Cost reclaim = Cost::None;
        Cost install = Cost::None;
        Cost uninstall = Cost::None;
        Cost strengthen = Cost::None;
        int sustain = 0;
    };

    Item Find(EquipmentType type, int level) const;

    /// By letter and level: "E_2".
    engine::OrderedMap<engine::Text, Item> _items;
};
