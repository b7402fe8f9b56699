#pragma once

#include "game/common/Cost.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/ui/binding/ItemContext.h"

/// A type and rarity of equipment that the laboratory can make.
class EquipmentItem : public UIBinding::ItemContext {
public:
    EquipmentType equipmentType = EquipmentType::none;
    EquipmentRarity equipmentRarity = EquipmentRarity::None;

    UIBinding::Property<engine::Text> EquipmentIcon;
    UIBinding::Vector3Property LocalAngle;
    UIBinding::Property<engine::Text> EquipmentLevel;  // its name
    UIBinding::Property<engine::Text> EquipmentPriceIcon;
    UIBinding::IntProperty EquipmentPriceValue;
    UIBinding::ColorProperty EquipmentPriceColor;
    UIBinding::Property<engine::Text> BKG;
    UIBinding::BoolProperty Ability;  // whether the piece may be one for planes of a certain nature
    UIBinding::FloatProperty Best;    // the effect of the best possible piece, as a share

    void SetUp(EquipmentType type, EquipmentRarity rarity);
    void Refresh();

    /// Asks whether the player wants to have a piece made, if there is room for it.
    void OnTapCreateEquipItem();

private:
    int Level() const { return static_cast<int>(equipmentRarity); }
    Cost Price() const;
};
