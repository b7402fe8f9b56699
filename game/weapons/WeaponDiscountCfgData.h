#pragma once

#include "engine/core/OrderedMap.h"
#include "game/config/ICfgData.h"

/// What makes an offer of the weekly sale worth it. Each player is in one of the groups.
enum class WeaponDiscountType {
    t1,  // its price
    t2,  // more shots
    none
};

/// A weapon on the terms of the sale.
struct WeaponDiscountInfo {
    engine::Text weaponCode;
    WeaponDiscountType discountType = WeaponDiscountType::none;
    int amount = 0;
    int costValue = 0;  // in the currency of its price
    float display = 0;  // what the badge says
};

/// The weekly sale of weapons: weaponDiscount.json.
class WeaponDiscountCfgData : public ICfgData {
public:
    bool IsOpen() const { return _isOpen; }
    /// Of each kind of weapon in a week.
    int PurchaseLimitTimes() const { return _purchaseLimitTimes; }
    // In seconds from Monday 00:00 on the player's clocks.
    int OpenOffset() const { return _openOffset; }
    int CloseOffset() const { return _closeOffset; }

    /// None when the group has no offer for it.
    const WeaponDiscountInfo* FindWeaponDiscountInfo(const engine::Text& group,
                                                     const engine::Text& code) const;

    void LoadConfig() override;

private:
    bool _isOpen = false;
    int _purchaseLimitTimes = 0;
    int _openOffset = 0;
    int _closeOffset = 0;
    engine::OrderedMap<engine::Text, WeaponDiscountInfo> _infoDic;
};
