/*
 * Translates a product's own key into the id under which this build's store channel sells it,
 * using tables read from an asset.
 */
#include "game/store/iap/ProductIdCfgData.h"

#include "engine/core/FindOr.h"
#include "engine/data/Format.h"
#include "game/common/DataAsset.h"
#include "game/common/GameConfig.h"

using namespace engine;

Text ProductIdCfgData::FindProductID(const Text& primaryKey) const {
    const auto& channels = _data->PlatformProductId;
    const Text channel = GameFramework::GameConfig::ChannelId();
    // A channel without its own table falls back to "Default", so the asset must have that entry:
    // the iterator is dereferenced directly.
    const auto& ids = channels.find(channels.contains(channel) ? channel : Text("Default"))->second;
    const Text id = FindOr(ids, primaryKey, Text(""));
    if (id.IsEmpty()) Log::Error(Format("不存在该主键!{0}", primaryKey));
    return id;
}

void ProductIdCfgData::LoadConfig() { _data = FindDataAsset<ProductIdData>("ProductIdData"); }
