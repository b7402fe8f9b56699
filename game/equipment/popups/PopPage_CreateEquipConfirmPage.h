#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/TweenAnimation.h"
#include "game/equipment/EquipmentRecordIndexDetail.h"
#include "game/equipment/popups/EquipmentPress.h"
#include "game/store/pages/BaseCostModel.h"
#include "game/ui/binding/NameValueItem.h"

class PopPage_CreateEquipConfirmPageModel : public BaseCostModel {
public:
    EquipmentType equipmentType = EquipmentType::none;
    EquipmentRarity equipmentRarity = EquipmentRarity::None;
    engine::Text equipIdx = "";  // the piece that was made last

    UIBinding::Property<engine::Text> Title;
    /// Whether the piece is still to be made.
    UIBinding::BoolProperty IsBuy;
    /// Whether the player sees the finished piece.
    UIBinding::BoolProperty IsRevealed;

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

    void OnCreated() override;
    void Offer(const Cost& price, EquipmentType type, EquipmentRarity rarity);
    void OnTapPurchase();
    /// Shows the piece that the server has made.
    void Refresh(engine::Text index);
    /// Removes one of the possible effects that the piece does not have.
    void RuleOut();
    /// Takes the new piece apart immediately.
    void OnTapRecycle();

private:
    void ShowChances();
    void ShowEffect(const EquipmentRecordIndexDetail& piece);
    void OnPaid();

    bool _isAwaitingPiece = false;
};

/// Makes a piece of equipment: the page first shows its price and possible effects, and then the finished
/// piece.
class PopPage_CreateEquipConfirmPage : public PageWith<PopPage_CreateEquipConfirmPageModel> {
public:
    struct Params {
        Cost Price;
        EquipmentType Type;
        EquipmentRarity Rarity;
    };

    engine::Ref<EquipmentPress> press;
    engine::Ref<engine::TweenAnimation> anim;  // the entrance of the finished piece
    engine::Ref<UIParticleSystem> burst;

    void Reveal();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    engine::Routine RevealAfterPress();
};
