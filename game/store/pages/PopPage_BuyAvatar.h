/*
 * Declares a page that is opened with the id of one avatar and offers it for its configured price.
 */
#pragma once

#include "game/common/Cost.h"
#include "game/ui/binding/Property.h"
#include "game/ui/pages/AbstractPage.h"

/// Sells an avatar.
class PopPage_BuyAvatar : public AbstractPage {
public:
    struct Params {
        engine::Text id;
    };

    UIBinding::Property<engine::Text> Title;
    UIBinding::Property<engine::Text> Icon;
    UIBinding::Property<engine::Text> CostIcon;
    UIBinding::IntProperty CostVal;
    // Only for show: OnTapPurchase doesn't test it.
    UIBinding::BoolProperty MoneyEnough;

    void Refresh();
    void OnTapPurchase();
    void OnTapClose() { Hide(); }

protected:
    void OnCreate() override;
    void OnBringIn() override;

private:
    void OnPaid();
    void OnDiamondNotEnough();

    engine::Text avatarId;
    // Set by Refresh and handed to the purchase, so the player is asked for what he saw.
    Cost price;
};
