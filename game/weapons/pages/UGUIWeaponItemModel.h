#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/weapons/WeaponProperty.h"

/// A weapon on the weapon page: its effect, how many shots the player has, and the price of more.
class UGUIWeaponItemModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> WeaponName;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Vector3Property IconScale = engine::Vector3::One;
    UIBinding::IntProperty Amount;
    UIBinding::Property<engine::Text> AmountStatus;  // empty when the player has no shots
    UIBinding::Property<engine::Text> Effect;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::Property<engine::Text> CostValue;
    UIBinding::Property<engine::Text> DiscountDisplayValue;
    UIBinding::Property<engine::Text> Tip;  // what a purchase brings, or why the weapon can't be bought
    UIBinding::BoolProperty IsMarket;       // whether only the market sells it
    UIBinding::BoolProperty IsDiscount;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty IsActive;
    UIBinding::BoolProperty IsFree;
    UIBinding::BoolProperty IsForSale;
    UIBinding::BoolProperty CanTake;  // whether the player has some, but carries another weapon

    const engine::Text& WeaponCode() const { return _weaponCode; }

    void BindWeapon(const engine::Text& weaponCode);
    void RefreshDiscountInfo();
    /// Refreshes what changes with a purchase, a battle or another choice.
    void RefreshDynamic();

    void OnTapBuy();
    void OnTapActiveWeapon();

    /// The weapon's effect on a plane without improvements, with a line for each value.
    static engine::Text DescribeEffect(const engine::Text& weaponCode);

private:
    void ShowPrice();
    bool MarketWeaponSale() const;

    engine::Text _weaponCode;
};
