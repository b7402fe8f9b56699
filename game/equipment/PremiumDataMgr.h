#pragma once

#include <span>

#include "game/config/DataMgrSingleton.h"
#include "game/equipment/PremiumData.h"

/// Knows the boosts that players can buy. The effect of a type is that of its first offer.
class PremiumDataMgr : public DataMgrSingleton<PremiumDataMgr> {
public:
    /// The boosts that the store shows, in its order.
    static std::span<const PremiumType> DisplayPremiums();

    // None for a boost that is not offered.
    const Premium* GetPremium(PremiumType type) const;
    const Premium* GetPremium(int id) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PremiumData> _premiumData;
};
