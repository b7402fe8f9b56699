#pragma once

#include "game/equipment/pages/EquipItem.h"

/// A piece in the storage that fits the plane.
class InstallEquipItem : public EquipItem {
public:
    /// The attribute's value now and with this piece: "Speed: 412 → 428".
    UIBinding::Property<engine::Text> Change;

    void SetUp(const engine::Text& index, const EquipmentRecordIndexDetail& detail);
    /// Asks the player, then puts the piece into an empty place.
    void OnTapInstall();
};
