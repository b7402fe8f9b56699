#pragma once

#include "engine/data/DateTime.h"
#include "game/common/RecordFields.h"
#include "game/player/PlayerRecord.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// The cannon and the missile that the player can buy at a lower price this week, and how often he has done
/// so.
class WeaponDiscountRecordMgr : public PlayerRecord<WeaponDiscountRecordMgr> {
public:
    /// A record such as {"week": "2020-01-27", "dtf": "t1", "dc": "C3", "dm": "M2", "pct": 0, "pmt": 1}
    void Fields(RecordFields& record);

    bool IsInOpenPeriod() const;
    /// The offer for a purchase of this weapon now; none when the player pays the full price.
    const WeaponDiscountInfo* IsDiscountWeapon(const engine::Text& code) const;
    /// The offer for a purchase at another time, in the player's local time.
    const WeaponDiscountInfo* FindDiscount(const engine::Text& code, const engine::DateTime& now) const;
    /// Counts a purchase, if the weapon is in the sale.
    void RecordPurchaseWeapon(const engine::Text& code);
    void CountPurchase(const engine::Text& code);

    /// Whether there is an offer for the player.
    bool HasDiscountWeapon() const;
    // The offers of this week, even if the player has used them up.
    const WeaponDiscountInfo* GetDiscountCannon() const { return Find(_discountCannon); }
    const WeaponDiscountInfo* GetDiscountMissile() const { return Find(_discountMissile); }

    /// The Monday of the week with these offers.
    const engine::Text& Week() const { return _week; }
    void BeginWeek(const engine::Text& monday, const engine::Text& group, const engine::Text& cannon,
                   const engine::Text& missile);

private:
    const WeaponDiscountInfo* Find(const engine::Text& code) const;

    int _purchaseCannonTimes = 0;
    int _purchaseMissileTimes = 0;
    engine::Text _weaponDiscountTypeFlag = "";
    engine::Text _discountCannon = "";
    engine::Text _discountMissile = "";
    engine::Text _week = "";
};
