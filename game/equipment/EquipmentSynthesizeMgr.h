#pragma once

#include "engine/core/OrderedMap.h"
#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"

/// The prices of everything that players can do with equipment. Entries that the table lacks have no price.
class EquipmentSynthesizeMgr : public DataMgrSingleton<EquipmentSynthesizeMgr> {
public:
    Cost GetPrice(EquipmentType type, int level) const { return Find(type, level).price; }
    /// What the player gets for taking a piece apart.
    Cost GetReclaim(EquipmentType type, int level) const { return Find(type, level).reclaim; }
    Cost GetStrengthenPrice(EquipmentType type, int level) const { return Find(type, level).strengthen; }
    /// How many seconds a piece stays strengthened.
    int GetStrengthenSustain(EquipmentType type, int level) const { return Find(type, level).sustain; }

    // These prices depend on the plane.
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

    /// Keys are the type's letter and the level: "E_2".
    engine::OrderedMap<engine::Text, Item> _items;
};
