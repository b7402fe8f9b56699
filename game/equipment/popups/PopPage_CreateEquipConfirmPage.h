#pragma once

#include "engine/scene/Routine.h"
#include "engine/tween/TweenAnimation.h"
#include "game/equipment/popups/EquipmentPress.h"
#include "game/equipment/popups/NewEquipmentModel.h"

class PopPage_CreateEquipConfirmPageModel : public NewEquipmentModel {
public:
    EquipmentType equipmentType = EquipmentType::none;
    EquipmentRarity equipmentRarity = EquipmentRarity::None;

    /// Whether the player sees the finished piece.
    UIBinding::BoolProperty IsRevealed;

    void OnCreated() override;
    void Offer(const Cost& price, EquipmentType type, EquipmentRarity rarity);
    void OnTapPurchase();
    /// Shows the piece that the server has made.
    void Refresh(engine::Text index);
    /// Removes one of the possible effects that the piece does not have.
    void RuleOut();

private:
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
