#pragma once

#include "engine/assets/Asset.h"

namespace GA {

/// Settings of the statistics: GameAnalysisParams.asset.
class GameAnalysisParams : public engine::Asset {
public:
    /// Which application the statistics are of. Their service issues it.
    engine::Text AppId = "";
    /// For how many seconds at least a payment has been requested before it counts as made.
    float ChargeSuccessWaitingTime = 5;
};

}  // namespace GA
