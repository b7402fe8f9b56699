/*
 * Decides whether the player gets an offer, by combining his record of the week with the
 * configured sale. FindDiscount requires that the weapon is one of the week's choices, that the
 * sale is open at the given time and that the limit isn't reached. BeginWeek starts a new record,
 * and purchases then raise the counts that FindDiscount compares with the limit.
 */
#include "game/weapons/WeaponDiscountRecordMgr.h"

#include "game/activities/CfgDataHelper.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

const WeaponDiscountCfgData& Sale() { return CfgDataCollection::GetWeaponDiscountCfgData(); }

bool IsOpenAt(const DateTime& now) {
    int restTime = 0;
    // The period is given by its start and length: from 345600 (Friday 00:00) to 604800 (the end
    // of Sunday) it lasts 259200 seconds, or three days.
    return Sale().IsOpen() &&
           CfgDataHelper::CalcWeeklyPeriodStatus(now, Sale().OpenOffset(),
                                                 Sale().CloseOffset() - Sale().OpenOffset(), restTime);
}

}  // namespace

void WeaponDiscountRecordMgr::Fields(RecordFields& record) {
    record("week", _week)("dtf", _weaponDiscountTypeFlag)("dc", _discountCannon)("dm", _discountMissile);
    record("pct", _purchaseCannonTimes)("pmt", _purchaseMissileTimes);
}

// Resetting the whole record also sets the counts of purchases to zero. The arguments must not
// refer to texts of this record, such as Week(), since they are read after the reset.
void WeaponDiscountRecordMgr::BeginWeek(const Text& monday, const Text& group, const Text& cannon,
                                        const Text& missile) {
    *this = {};
    _week = monday;
    _weaponDiscountTypeFlag = group;
    _discountCannon = cannon;
    _discountMissile = missile;
}

bool WeaponDiscountRecordMgr::IsInOpenPeriod() const {
    return IsOpenAt(TimeManager::InstAC()->ClientTrustyNowTime());
}

const WeaponDiscountInfo* WeaponDiscountRecordMgr::Find(const Text& code) const {
    return code.IsEmpty() ? nullptr : Sale().FindWeaponDiscountInfo(_weaponDiscountTypeFlag, code);
}

const WeaponDiscountInfo* WeaponDiscountRecordMgr::IsDiscountWeapon(const Text& code) const {
    return FindDiscount(code, TimeManager::InstAC()->ClientTrustyNowTime());
}

const WeaponDiscountInfo* WeaponDiscountRecordMgr::FindDiscount(const Text& code, const DateTime& now) const {
    if (code != _discountCannon && code != _discountMissile) return nullptr;
    const int times = code == _discountCannon ? _purchaseCannonTimes : _purchaseMissileTimes;
    // With a limit of 2, the offer holds at counts 0 and 1 and ends at 2.
    return IsOpenAt(now) && times < Sale().PurchaseLimitTimes() ? Find(code) : nullptr;
}

void WeaponDiscountRecordMgr::RecordPurchaseWeapon(const Text& code) {
    // The test comes before the count, so the last purchase within the limit is counted as well.
    if (IsDiscountWeapon(code)) CountPurchase(code);
}

void WeaponDiscountRecordMgr::CountPurchase(const Text& code) {
    // Whatever isn't a missile counts as a cannon, even a code without known properties.
    const bool isMissile = WeaponPropertyMgr::Inst()->GetWeaponType(code) == WeaponType::Missile;
    ++(isMissile ? _purchaseMissileTimes : _purchaseCannonTimes);
}

bool WeaponDiscountRecordMgr::HasDiscountWeapon() const {
    // The counts of purchases play no part, so this stays true after the limit is reached.
    return IsInOpenPeriod() && (GetDiscountCannon() || GetDiscountMissile());
}
