#pragma once

#include "engine/assets/Asset.h"
#include "game/config/PlaneEtcInfo.h"

/// The planes of the game: PlaneEtcData.asset.
class PlaneEtcData : public engine::Asset {
public:
    std::vector<PlaneEtcInfo> EtcInfos;
};
