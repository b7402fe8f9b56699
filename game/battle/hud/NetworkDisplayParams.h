#pragma once

#include "game/common/DataAsset.h"

/// When the connection to a room's server, or another player's, counts as bad. Round trips are in
/// milliseconds.
class NetworkDisplayParams : public engine::Asset {
public:
    static const NetworkDisplayParams& Inst() {
        return DataAsset<NetworkDisplayParams>("NetworkDisplayParams");
    }

    // The sign searches when it was longer than this, and grew by so much since the last frame.
    float PlayAnimationBasePing = 300;
    float PlayAnimationDiffPing = 50;
    float MaxShowPing = 600;
    float WorsePing = 300;
    float WorstPing = 600;

    /// For so many seconds at least a player's connection is shown to be slow.
    float PeakFlagDuration = 3;
    /// After so many frames without news of his plane it is.
    int ContinuousExtrapolationTimes = 3;
};
