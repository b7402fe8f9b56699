#pragma once

#include "game/store/pages/BaseIAPItem.h"

/// Diamonds for the player, and red packets with diamonds for his team.
class TeamGiftItem : public BaseIAPItem {
public:
    UIBinding::IntProperty Diamond;
    UIBinding::IntProperty RedPackat;

    void SetUp(IAP::IAPProduct* product);
    void Click() override;
    void OnTapInfo();
};
