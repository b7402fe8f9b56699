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
    engine::Text equipIdx = "";  // of the piece that was made last

    UIBinding::Property<engine::Text> Title;
    /// The piece has not been made yet.
    UIBinding::BoolProperty IsBuy;
    /// The player sees what it has become.
    UIBinding::BoolProperty IsRevealed;

    // Until then: what it will be, and what it may do.
    UIBinding::Property<engine::Text> Kind;
    UIBinding::Property<engine::Text> Sketch;
    UIBinding::Collection<NameValueItem> Chances;

    // The piece that was made.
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
    /// The server has made this piece.
    void Refresh(engine::Text index);
    /// One of the things that it might have done is out of the question.
    void RuleOut();
    /// Takes it apart at once.
    void OnTapRecycle();

private:
    void ShowChances();
    void ShowEffect(const EquipmentRecordIndexDetail& piece);
    void OnPaid();

    bool _isAwaitingPiece = false;
};

/// Makes a piece of equipment: what it costs and may become, and then what has come out of the press.
class PopPage_CreateEquipConfirmPage : public PageWith<PopPage_CreateEquipConfirmPageModel> {
public:
    struct Params {
        Cost Price;
        EquipmentType Type;
        EquipmentRarity Rarity;
    };

    engine::Ref<EquipmentPress> press;
    engine::Ref<engine::TweenAnimation> anim;  // brings in what was made
    engine::Ref<UIParticleSystem> burst;

    void Reveal();

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    engine::Routine RevealAfterPress();
};
