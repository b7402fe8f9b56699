#pragma once

#include "game/equipment/pages/InstallEquipItem.h"
#include "game/ui/binding/Collection.h"

/// All pieces of one type in the storage that fit the plane.
class ComponentTypeItem : public BaseEquipment {
public:
    UIBinding::Collection<InstallEquipItem> OwnEquip;
    UIBinding::BoolProperty HasNone;

    void SetUp(EquipmentType type);
    /// The item at this index, or a new one at the end.
    InstallEquipItem* GetOrAddInstallEquip(int index);
};
