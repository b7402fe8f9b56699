#pragma once

#include "game/store/GoldExchangeDataMgr.h"
#include "game/store/pages/BaseStoreItem.h"

/// A pack of gold in the store, for diamonds.
class GoldItem : public BaseStoreItem {
public:
    engine::Text id = "";

    /// The gold that a festival adds.
    UIBinding::IntProperty AddCount;

    void SetUp(const engine::Text& packId, const GoldExchange& pack, int addition = 0);
    void Click() override;

private:
    void OnPaid();

    size_t _place = 0;  // among the packs to which festivals add gold
};
