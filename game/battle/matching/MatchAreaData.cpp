/*
 * Finds the area for a strength, widens its ends for the search, and caps strengths by category.
 */
#include "game/battle/matching/MatchAreaData.h"

#include <algorithm>

// Ends of 1000 and 2000 with scales of 90 and 110 give 900 to 2200.
Threshold MatchArea::MatchFactorThreshold() const {
    return {FactorThreshold.Min * ScaleThreshold.Min / 100, FactorThreshold.Max * ScaleThreshold.Max / 100};
}

MatchArea MatchAreaData::GetMatchArea(float factor) const {
    const auto found = std::ranges::find_if(Data, [=](const MatchArea& area) {
        return area.FactorThreshold.Min <= factor && factor < area.FactorThreshold.Max;
    });
    return found != Data.end() ? *found : MatchArea();
}

// With a cap of 13999, a strength of 15000 counts as 13999 and a negative one as 0. Without a
// category the strength stays unchanged.
float MatchAreaData::Limit(float factor, ActMode mode) const {
    const auto atMost = [=](int highest) { return std::clamp(factor, 0.0f, static_cast<float>(highest)); };
    switch (mode) {
        case ActMode::C_2v2:
            return atMost(CClassMaxFactor);
        case ActMode::B_2v2:
            return atMost(BClassMaxFactor);
        case ActMode::A_2v2:
            return atMost(AClassMaxFactor);
        case ActMode::S_2v2:
            return atMost(SClassMaxFactor);
        case ActMode::None:
            break;
    }
    return factor;
}
