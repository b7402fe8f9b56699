#pragma once

#include "game/common/DataAsset.h"

/// When the connection to a room's server, or another player's, counts as bad. Round trips are in
/// milliseconds.
class NetworkDisplayParams : public engine::Asset {
public:
    static const NetworkDisplayParams& Inst() {
        return DataAsset<NetworkDisplayParams>("NetworkDisplayParams");
    }

    // The sign shows that it searches for the server when the round trip is longer than this, and has grown
    // by so much since the last frame.
    float PlayAnimationBasePing = 300;
    float PlayAnimationDiffPing = 50;
    float MaxShowPing = 600;
    float WorsePing = 300;
    float WorstPing = 600;

    /// For how many seconds at least a player's connection is shown as slow.
    float PeakFlagDuration = 3;
    /// After how many frames without news of his plane a player's connection counts as slow.
    int ContinuousExtrapolationTimes = 3;
};
