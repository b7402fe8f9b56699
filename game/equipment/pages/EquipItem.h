#pragma once

#include "game/equipment/pages/BaseEquipment.h"

/// A piece of equipment, in the storage or in a plane.
class EquipItem : public BaseEquipment {
public:
    UIBinding::Property<engine::Text> EquipIdx;
    UIBinding::Property<engine::Text> EquipmentName;
    UIBinding::Property<engine::Text> Attr;  // what it does
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Vector3Property IconLocalAngle;
    UIBinding::Property<engine::Text> EquippedBKG;
    UIBinding::Property<engine::Text> NatureIcon;
    UIBinding::BoolProperty NatureIconActive;
    UIBinding::BoolProperty Active;  // false for one that is left over

    void SetUp(const engine::Text& index, const EquipmentRecordIndexDetail& detail);
    void DeActive() { Active = false; }
};

/// A piece in the storage.
class OwnEquipItem : public EquipItem {
public:
    /// Offers to take it apart.
    void OnTapOwnEquip();
};
