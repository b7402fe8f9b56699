#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"
#include "game/config/ICfgData.h"

/// The ids of products in each store, by the store's channel and the product's own key: ProductIdData.asset.
class ProductIdData : public engine::Asset {
public:
    engine::OrderedMap<engine::Text, StringStringDictionary> PlatformProductId;
};

/// Knows what this build's store calls our products.
class ProductIdCfgData : public ICfgData {
public:
    /// Empty, and an error in the log, for a product that the store doesn't sell.
    engine::Text FindProductID(const engine::Text& primaryKey) const;

    void LoadConfig() override;

private:
    engine::Ref<ProductIdData> _data;
};
