#pragma once

#include "game/store/pages/BaseIAPItem.h"

/// A gift that the store sells during a festival: a chest with gold and diamonds.
class FestivalGiftItem : public BaseIAPItem {
public:
    UIBinding::Property<engine::Text> ChestName;
    UIBinding::Property<engine::Text> RankName;  // the league on which the chest depends
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;
    UIBinding::FloatProperty Scale;
    UIBinding::BoolProperty CanBuy;

    void SetUp(IAP::IAPProduct* product, int festival);
    void Click() override;
    void OnTapInfo();
};
