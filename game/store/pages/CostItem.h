#pragma once

#include "game/common/Cost.h"
#include "game/ui/binding/ItemContext.h"

/// A price on a page: `engine::Ref<CostItem> Price`, whose members the template calls "Price.CostValue". The
/// price is red when the player has too little, even if he could pay with diamonds instead.
class CostItem : public engine::Shared {
public:
    CostItem() = default;
    CostItem(const ::Cost& cost) { Refresh(cost); }

    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::Property<engine::Text> CostValue;
    UIBinding::ColorProperty CostColor;
    UIBinding::BoolProperty MoneyEnough = true;
    UIBinding::BoolProperty CostIconActive;
    UIBinding::BoolProperty CostActive;

    const ::Cost& Cost() const { return _cost; }
    void Refresh(const ::Cost& cost);
    /// Shows the same price again, after the player's money has changed.
    void Refresh() { Refresh(_cost); }
    /// Shows or hides the price.
    void SetIconActive(bool active);
    /// Says that it costs nothing, in place of a price of 0.
    void ShowFree();

private:
    ::Cost _cost = ::Cost::Free;
};

/// One amount in a list of costs or resources.
class CostResModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Icon;
    UIBinding::IntProperty Val;
    UIBinding::Vector3Property Scale = engine::Vector3::One;
    UIBinding::BoolProperty MoneyEnough = true;

    void Show(const Cost& cost);
    /// Shows a price, which is marked when the player has less.
    void ShowPrice(const Cost& cost);
};
