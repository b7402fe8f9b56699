#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/store/MarketRecItem.h"

/// What the market can sell: marketData.json.
class MarketTable : public DataMgrSingleton<MarketTable> {
public:
    struct Choice {
        MarketRecItem offer;                // blueprints are named by the category of their planes
        int firstLevel = 0, lastLevel = 0;  // of the player
    };
    /// The offers of which one is drawn.
    using Place = std::vector<Choice>;

    const std::vector<Place>& Places() const { return _places; }

    void LoadConfig() override;

private:
    std::vector<Place> _places;
};
