#pragma once

#include "game/ui/binding/NumberCount.h"
#include "game/ui/effects/UIParticleSystem.h"
#include "game/ui/pages/AbstractPage.h"
#include "game/weapons/WeaponPriceMgr.h"

/// Sells shots for a weapon, which is then chosen for the player's plane.
class PopPage_BuyWeapon : public AbstractPage {
public:
    struct Params {
        engine::Text weaponCode = "";
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> Attr;
    UIBinding::BoolProperty IsDiscount;  // whether this is an offer of the weekly sale
    UIBinding::IntProperty CostVal;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::Property<engine::Text> PurchaseAmount;
    UIBinding::IntProperty CurrentAmount;
    UIBinding::Property<engine::Text> ActiveTag;

    engine::Ref<UIParticleSystem> burst;  // particles that celebrate each purchase

    void OnTapPurchase();
    void OnTapClose();

protected:
    void OnBringIn() override;
    void OnDismiss() override;

private:
    void Refresh();
    void OnPaid();

    NumberCount _count;
    engine::Text weaponCode;
    WeaponPrice _offer;  // as the player reads it
};
