#pragma once

#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/store/pages/BaseCostModel.h"
#include "game/ui/binding/NameValueItem.h"

/// Base of the models of pages that sell equipment whose effect is drawn: first they show what it can become,
/// and then the finished piece.
class NewEquipmentModel : public BaseCostModel {
public:
    engine::Text equipIdx = "";  // the piece that the player got last

    UIBinding::Property<engine::Text> Title;
    /// Whether the piece is still to be bought.
    UIBinding::BoolProperty IsBuy;

    // Before that: its type, and its possible effects.
    UIBinding::Property<engine::Text> Kind;
    UIBinding::Property<engine::Text> Sketch;
    UIBinding::Collection<NameValueItem> Chances;

    // After that: the finished piece.
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Vector3Property IconScale;
    UIBinding::Property<engine::Text> TabIcon;
    UIBinding::BoolProperty NatureIconActive;
    UIBinding::Property<engine::Text> NatureIcon;
    UIBinding::Property<engine::Text> Name;
    UIBinding::Property<engine::Text> Tip;
    UIBinding::Collection<NameValueItem> AttrItemList;
    UIBinding::Property<engine::Text> RecycleIcon;
    UIBinding::IntProperty RecycleValue;

    /// Takes the new piece apart immediately.
    void OnTapRecycle();

protected:
    void ShowKind(EquipmentType type, int level);
    void ShowPiece(const engine::Text& index);

private:
    void ShowEffect(const EquipmentRecordIndexDetail& piece);
};
