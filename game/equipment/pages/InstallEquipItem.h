#pragma once

#include "game/equipment/pages/EquipItem.h"

/// A piece in the storage that fits the plane.
class InstallEquipItem : public EquipItem {
public:
    /// What the plane has now, and would have then: "Speed: 412 → 428".
    UIBinding::Property<engine::Text> Change;

    void SetUp(const engine::Text& index, const EquipmentRecordIndexDetail& detail);
    /// Asks, and fits it into an empty place.
    void OnTapInstall();
};
