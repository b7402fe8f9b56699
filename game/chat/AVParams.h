/*
 * ChatClient takes the server and port from this asset at each connection attempt.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "game/common/DataAsset.h"

/// Where the messaging service is.
class AVParams : public engine::Asset {
public:
    engine::Text RealtimeServer;
    int Port = 5056;

    static AVParams& Inst() { return DataAsset<AVParams>("AVParams"); }
};
