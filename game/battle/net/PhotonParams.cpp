#include "game/battle/net/PhotonParams.h"

#include "game/common/DataAsset.h"

using namespace engine;

const PhotonParams& PhotonParams::Inst() { return DataAsset<PhotonParams>("PhotonParams"); }

Text PhotonParams::BestServerAddress() const {
    if (AvailableAddress.empty()) {
        Log::Error("AvailableAddress is Null");
        return {};
    }
    return AvailableAddress.front();
}
