#pragma once

#include "game/ui/binding/ItemContext.h"
#include "game/weapons/WeaponProperty.h"

/// A weapon on the weapon page: what it does, how many shots the player has, and what more of them cost.
class UGUIWeaponItemModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> WeaponName;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Vector3Property IconScale = engine::Vector3::One;
    UIBinding::IntProperty Amount;
    UIBinding::Property<engine::Text> AmountStatus;  // empty when there are none
    UIBinding::Property<engine::Text> Effect;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::Property<engine::Text> CostValue;
    UIBinding::Property<engine::Text> DiscountDisplayValue;
    UIBinding::Property<engine::Text> Tip;  // what a purchase brings, or why there is none
    UIBinding::BoolProperty IsMarket;       // only the market sells it
    UIBinding::BoolProperty IsDiscount;
    UIBinding::BoolProperty MoneyEnough;
    UIBinding::BoolProperty IsActive;
    UIBinding::BoolProperty IsFree;
    UIBinding::BoolProperty IsForSale;
    UIBinding::BoolProperty CanTake;  // he has some, and carries another one

    const engine::Text& WeaponCode() const { return _weaponCode; }

    void BindWeapon(const engine::Text& weaponCode);
    void RefreshDiscountInfo();
    /// After a purchase, a battle or a change of weapons.
    void RefreshDynamic();

    void OnTapBuy();
    void OnTapActiveWeapon();

    /// Its values on a plane that has nothing special, a line for each.
    static engine::Text DescribeEffect(const engine::Text& weaponCode);

private:
    void ShowPrice();

    engine::Text _weaponCode;
};
