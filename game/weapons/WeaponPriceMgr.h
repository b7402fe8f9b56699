#pragma once

#include "game/common/Cost.h"
#include "game/config/DataMgrSingleton.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// The price of a purchase, and the number of shots that it brings.
struct WeaponPrice {
    engine::Text code;
    int amount = 0;
    Cost cost;

    bool IsFree() const { return cost.costValue < 1; }
    /// The price with an offer of the weekly sale; without an offer it is the same.
    WeaponPrice With(const WeaponDiscountInfo* offer) const;
    /// What the player pays and gets now, in the sale as on other days.
    WeaponPrice Now() const;
    /// Whether he gets no less and pays no more than he has read.
    bool IsAsGoodAs(const WeaponPrice& read) const {
        return amount >= read.amount && cost.costValue <= read.cost.costValue;
    }
};

/// Knows the prices of weapons: weaponPrice.json.
class WeaponPriceMgr : public DataMgrSingleton<WeaponPriceMgr> {
public:
    /// None, and an error in the log, for a weapon without a price.
    const WeaponPrice* GetWeaponPrice(const engine::Text& code) const;

protected:
    void LoadConfig() override;

private:
    std::vector<WeaponPrice> _weaponPriceList;
};
