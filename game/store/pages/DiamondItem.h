#pragma once

#include "game/store/pages/BaseIAPItem.h"

/// A pack of diamonds in the store.
class DiamondItem : public BaseIAPItem {
public:
    UIBinding::IntProperty Amount;
    /// The diamonds that a festival adds.
    UIBinding::IntProperty AddDiamond;

    void SetUp(IAP::IAPProduct* product, int addition = 0);
    void Click() override;
};
