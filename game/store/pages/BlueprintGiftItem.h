#pragma once

#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/store/pages/BaseStoreItem.h"

/// Blueprints of a plane, which the store offers this player once.
class BlueprintGiftItem : public BaseStoreItem {
public:
    enum State { ForSale, Purchased, PlaneIsBest, HasEnough };

    UIBinding::Property<engine::Text> Gradelcon;  // the sign of the plane's category
    UIBinding::IntProperty CanBuy;                // a State
    UIBinding::Property<engine::Text> CanBuyTips;

    void SetUp(const BlueprintGift& gift, BlueprintGiftStatus status, int index);
    void Click() override;

private:
    State StateOf(BlueprintGiftStatus status) const;
    void OnPaid();

    int _index = 0;
    engine::Text _planeCode;
};
