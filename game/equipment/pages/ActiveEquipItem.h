#pragma once

#include "game/equipment/pages/EquipItem.h"

/// The place for one type of equipment in the plane, and the piece that is in it.
class ActiveEquipItem : public EquipItem {
public:
    // The piece does twice as much, for a while.
    UIBinding::Property<engine::Text> StrengthenTimLeftHint;
    UIBinding::Property<engine::Text> StrengthenTimLeftValue;
    UIBinding::Property<engine::Text> StrengthenStatus;
    UIBinding::BoolProperty IsStrengthening;
    /// Counts the pieces that were fitted while he looked on: the page celebrates each.
    UIBinding::IntProperty Fittings;

    EquipmentType EquipType = EquipmentType::none;

    void SetUp(EquipmentType type);
    /// Counts down. True when the strengthening has just ended, and the plane is weaker again.
    bool RefreshPerSec();

    void OnTapStrengthen();
    /// Asks, and puts the piece into the storage.
    void OnTapUninstall();
};
