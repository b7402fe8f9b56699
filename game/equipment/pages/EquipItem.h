#pragma once

#include "game/equipment/pages/BaseEquipment.h"

/// A piece of equipment, in the storage or in a plane.
class EquipItem : public BaseEquipment {
public:
    UIBinding::Property<engine::Text> EquipIdx;
    UIBinding::Property<engine::Text> EquipmentName;
    UIBinding::Property<engine::Text> Attr;  // the piece's effect
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Vector3Property IconLocalAngle;
    UIBinding::Property<engine::Text> EquippedBKG;
    UIBinding::Property<engine::Text> NatureIcon;
    UIBinding::BoolProperty NatureIconActive;
    UIBinding::BoolProperty Active;  // false for unused entries of the list

    void SetUp(const engine::Text& index, const EquipmentRecordIndexDetail& detail);
    void DeActive() { Active = false; }
};

/// A piece in the storage.
class OwnEquipItem : public EquipItem {
public:
    /// Asks whether the player wants to take the piece apart.
    void OnTapOwnEquip();
};
