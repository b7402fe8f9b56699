#pragma once

#include "game/equipment/pages/EquipItem.h"

/// A piece in the storage that fits the plane.
class InstallEquipItem : public EquipItem {
public:
    UIBinding::Property<engine::Text> AttrName;
    /// The attribute's value now and with this piece: "412 → 428".
    UIBinding::Property<engine::Text> Change;
    // What goes with the piece that is in the plane.
    UIBinding::Property<engine::Text> Loss;
    UIBinding::Property<engine::Text> LossIcon;
    UIBinding::BoolProperty CanInstall;  // false as long as another piece is in its place

    void SetUp(const engine::Text& index, const EquipmentRecordIndexDetail& detail);
    /// Asks the player, then puts the piece into an empty place.
    void OnTapInstall();
};
