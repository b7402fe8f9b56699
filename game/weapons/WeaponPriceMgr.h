#pragma once

#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// How many shots a purchase brings, and for how much.
struct WeaponPrice {
    engine::Text code;
    int amount = 0;
    Cost cost;

    bool IsFree() const { return cost.costValue < 1; }
    /// The same on the terms of the weekly sale; unchanged without an offer.
    WeaponPrice With(const WeaponDiscountInfo* offer) const;
};

/// What weapons cost: weaponPrice.json.
class WeaponPriceMgr : public DataMgrSingleton<WeaponPriceMgr> {
public:
    /// None, with a word in the log, for a weapon without a price.
    const WeaponPrice* GetWeaponPrice(const engine::Text& code) const;

protected:
    void LoadConfig() override;

private:
    std::vector<WeaponPrice> _weaponPriceList;
};
