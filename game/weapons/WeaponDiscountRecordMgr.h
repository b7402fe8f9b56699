#pragma once

#include "engine/data/DateTime.h"
#include "game/common/RecordFields.h"
#include "game/player/PlayerRecord.h"
#include "game/weapons/WeaponDiscountCfgData.h"

/// Which cannon and which missile the player gets cheaper this week, and how often he has bought them so.
class WeaponDiscountRecordMgr : public PlayerRecord<WeaponDiscountRecordMgr> {
public:
    /// {"week": "2020-01-27", "dtf": "t1", "dc": "C3", "dm": "M2", "pct": 0, "pmt": 1}
    void Fields(RecordFields& record);

    bool IsInOpenPeriod() const;
    /// The offer that counts for a purchase of this weapon now; none when he pays the full price.
    const WeaponDiscountInfo* IsDiscountWeapon(const engine::Text& code) const;
    /// The same at another time on the player's clocks.
    const WeaponDiscountInfo* FindDiscount(const engine::Text& code, const engine::DateTime& now) const;
    /// Counts it if it was one of the sale.
    void RecordPurchaseWeapon(const engine::Text& code);
    void CountPurchase(const engine::Text& code);

    /// There is something to show him.
    bool HasDiscountWeapon() const;
    // Whether he may still buy them or not.
    const WeaponDiscountInfo* GetDiscountCannon() const { return Find(_discountCannon); }
    const WeaponDiscountInfo* GetDiscountMissile() const { return Find(_discountMissile); }

    /// Its Monday.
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
