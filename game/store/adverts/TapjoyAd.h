#pragma once

#include "game/store/adverts/Ad.h"

/// The wall for other companies' offers. Nobody has hung up any in this build.
class TapjoyAd : public PointWallAd {
public:
    void PlayAd() override {}
    bool IsAdAvailable() const override { return false; }
    void RequestAd() override {}
};
