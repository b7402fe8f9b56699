#pragma once

#include "game/chests/ChestCfgData.h"
#include "game/store/pages/BaseStoreItem.h"

/// A chest that the store sells.
class SupplyBoxItem : public BaseStoreItem {
public:
    void SetUp(const ChestBasicCfgInfo& chest);
    void Click() override;

private:
    int _chestId = 0;
};
