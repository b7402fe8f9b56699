#include "game/weapons/WeaponDiscountRecordMgr.h"

#include "game/activities/CfgDataHelper.h"
#include "game/common/DataUtil.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

const WeaponDiscountCfgData& Sale() { return CfgDataCollection::GetWeaponDiscountCfgData(); }

bool IsOpenAt(const DateTime& now) {
    int restTime = 0;
    return Sale().IsOpen() &&
           CfgDataHelper::CalcWeeklyPeriodStatus(now, Sale().OpenOffset(),
                                                 Sale().CloseOffset() - Sale().OpenOffset(), restTime);
}

}  // namespace

void WeaponDiscountRecordMgr::LoadRecord(const Json& record) {
    _purchaseCannonTimes = DataUtil::TryGetInt(record, "pct", 0);
    _purchaseMissileTimes = DataUtil::TryGetInt(record, "pmt", 0);
    _weaponDiscountTypeFlag = DataUtil::TryGetString(record, "dtf", "");
    _discountCannon = DataUtil::TryGetString(record, "dc", "");
    _discountMissile = DataUtil::TryGetString(record, "dm", "");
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
    return IsOpenAt(now) && times < Sale().PurchaseLimitTimes() ? Find(code) : nullptr;
}

void WeaponDiscountRecordMgr::RecordPurchaseWeapon(const Text& code) {
    if (!IsDiscountWeapon(code)) return;
    const bool isMissile = WeaponPropertyMgr::Inst()->GetWeaponType(code) == WeaponType::Missile;
    ++(isMissile ? _purchaseMissileTimes : _purchaseCannonTimes);
}

bool WeaponDiscountRecordMgr::HasDiscountWeapon() const {
    return IsInOpenPeriod() && (GetDiscountCannon() || GetDiscountMissile());
}
