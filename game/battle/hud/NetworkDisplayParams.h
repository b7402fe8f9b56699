#pragma once

#include "engine/assets/Asset.h"

/// From which round trip on, in milliseconds, the connection to a room's server counts as bad.
class NetworkDisplayParams : public engine::Asset {
public:
    // The sign searches when it was longer than this, and grew by so much since the last frame.
    float PlayAnimationBasePing = 300;
    float PlayAnimationDiffPing = 50;
    float MaxShowPing = 600;
    float WorsePing = 300;
    float WorstPing = 600;
};
