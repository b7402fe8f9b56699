#pragma once

#include "game/equipment/pages/EquipItem.h"

/// The place for one type of equipment in the plane, with the piece that is there.
class ActiveEquipItem : public EquipItem {
public:
    // While the piece is strengthened, its effect is doubled.
    UIBinding::Property<engine::Text> StrengthenTimLeftHint;
    UIBinding::Property<engine::Text> StrengthenTimLeftValue;
    UIBinding::Property<engine::Text> StrengthenStatus;
    UIBinding::BoolProperty IsStrengthening;
    /// Counts the pieces that were fitted while the page was open. It plays an animation for each.
    UIBinding::IntProperty Fittings;

    EquipmentType EquipType = EquipmentType::none;

    void SetUp(EquipmentType type);
    /// Counts the time down. True when the strengthening has just ended, and the plane is weaker again.
    bool RefreshPerSec();

    void OnTapStrengthen();
    /// Asks the player, then moves the piece to the storage.
    void OnTapUninstall();
};
