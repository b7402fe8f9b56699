#pragma once

#include <span>

#include "game/config/DataMgrSingleton.h"
#include "game/equipment/PremiumData.h"

/// The boosts that players can buy. What one does is said by the first offer of its type.
class PremiumDataMgr : public DataMgrSingleton<PremiumDataMgr> {
public:
    /// Those that the store shows, in its order.
    static std::span<const PremiumType> DisplayPremiums();

    // None for what is not offered.
    const Premium* GetPremium(PremiumType type) const;
    const Premium* GetPremium(int id) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<PremiumData> _premiumData;
};
