#pragma once

#include "engine/core/OrderedMap.h"
#include "game/config/ICfgData.h"

/// The advantage of an offer in the weekly sale. Each player is in one of these groups.
enum class WeaponDiscountType {
    t1,  // a lower price
    t2,  // more shots
    none
};

/// An offer for a weapon in the weekly sale.
struct WeaponDiscountInfo {
    engine::Text weaponCode;
    WeaponDiscountType discountType = WeaponDiscountType::none;
    int amount = 0;
    int costValue = 0;  // in the currency of the usual price
    float display = 0;  // the number on the offer's badge
};

/// The weekly sale of weapons: weaponDiscount.json.
class WeaponDiscountCfgData : public ICfgData {
public:
    bool IsOpen() const { return _isOpen; }
    /// How often a player can buy each kind of weapon in a week.
    int PurchaseLimitTimes() const { return _purchaseLimitTimes; }
    // In seconds from Monday 00:00, in the player's local time.
    int OpenOffset() const { return _openOffset; }
    int CloseOffset() const { return _closeOffset; }

    /// None when the group has no offer for the weapon.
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
