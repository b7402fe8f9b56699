#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Threshold.h"
#include "game/config/ActMode.h"

/// Players who are about as strong as each other.
struct MatchArea {
    int Area = 0;
    /// The strengths, as MatchFactorCalc reckons them. The upper end belongs to the next area.
    Threshold FactorThreshold;
    /// How far beyond the area its players look for opponents, in per cent of its ends.
    Threshold ScaleThreshold;

    Threshold MatchFactorThreshold() const;
};

/// Says who fights against whom: MatchAreaData.asset.
class MatchAreaData : public engine::Asset {
public:
    std::vector<MatchArea> Data;
    // The highest strength that counts in the weekly battles of a category of planes.
    int CClassMaxFactor = 13999;
    int BClassMaxFactor = 13999;
    int AClassMaxFactor = 99999;
    int SClassMaxFactor = 99999;

    /// The first area that includes this strength. When there is none, area 0, which has no opponents.
    MatchArea GetMatchArea(float factor) const;
    float Limit(float factor, ActMode mode) const;
};
