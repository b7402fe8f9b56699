#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Threshold.h"
#include "game/config/ActMode.h"

/// A band of players who are about as strong.
struct MatchArea {
    int Area = 0;
    /// By MatchFactorCalc; the upper end belongs to the next area.
    Threshold FactorThreshold;
    /// How far beyond the band its players look for opponents: per cent of its ends.
    Threshold ScaleThreshold;

    Threshold MatchFactorThreshold() const;
};

/// Who fights against whom: MatchAreaData.asset.
class MatchAreaData : public engine::Asset {
public:
    std::vector<MatchArea> Data;
    // The strongest that a player counts as in the weekly battles of a category.
    int CClassMaxFactor = 13999;
    int BClassMaxFactor = 13999;
    int AClassMaxFactor = 99999;
    int SClassMaxFactor = 99999;

    /// The first one that has the factor; area 0, without opponents, when there is none.
    MatchArea GetMatchArea(float factor) const;
    float Limit(float factor, ActMode mode) const;
};
