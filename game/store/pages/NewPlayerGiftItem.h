#pragma once

#include "game/store/pages/BaseIAPItem.h"

/// The pack for newcomers: missiles, shells, gold and diamonds. Each player can buy it once.
class NewPlayerGiftItem : public BaseIAPItem {
public:
    UIBinding::FloatProperty Scale;
    UIBinding::Property<engine::Text> MissileIcon;
    UIBinding::IntProperty MissileAmount;
    UIBinding::Property<engine::Text> CannonIcon;
    UIBinding::IntProperty CannonAmount;
    UIBinding::IntProperty Gold;
    UIBinding::IntProperty Diamond;

    void SetUp();
    void Click() override;
    void OnTapInfo();
};
