/*
 * Routes requests about the player's weapons to the two record managers, one for missiles and one
 * for cannons, and keeps no state of its own. A call that names a weapon goes through RecordOf,
 * which picks the manager by the weapon's type. Calls without a code go to both managers.
 * LoadWeapon also replaces the discount record.
 */
#include "game/weapons/WeaponRecordHelper.h"

#include "game/common/DataUtil.h"
#include "game/weapons/CannonRecordMgr.h"
#include "game/weapons/MissileRecordMgr.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

// Null for a code of neither kind, so callers test the result before they use it. The cast gives
// the branches a common type, which a missile manager and a cannon manager don't have by
// themselves.
BaseWeanponRecordMgr* RecordOf(const Text& code) {
    const WeaponType type = WeaponPropertyMgr::Inst()->GetWeaponType(code);
    return type == WeaponType::Missile  ? static_cast<BaseWeanponRecordMgr*>(MissileRecordMgr::Inst())
           : type == WeaponType::Cannon ? CannonRecordMgr::Inst()
                                        : nullptr;
}

}  // namespace

void WeaponRecordHelper::LoadWeapon(const Text& json) {
    const Json record = DataUtil::ParseRecord(json);
    // Both managers get the whole record, including the codes of the other kind.
    MissileRecordMgr::Inst()->LoadWeapon(record);
    CannonRecordMgr::Inst()->LoadWeapon(record);
    *WeaponDiscountRecordMgr::Inst() = ReadRecord<WeaponDiscountRecordMgr>(record["discount"]);
}

// A manager that doesn't exist yet has no stock to empty, so it is passed over.
void WeaponRecordHelper::ClearWeapon() {
    if (MissileRecordMgr::Exist()) MissileRecordMgr::Inst()->LoadWeapon(nullptr);
    if (CannonRecordMgr::Exist()) CannonRecordMgr::Inst()->LoadWeapon(nullptr);
}

void WeaponRecordHelper::TakeSnapshot() {
    MissileRecordMgr::Inst()->TakeSnapshot();
    CannonRecordMgr::Inst()->TakeSnapshot();
}

void WeaponRecordHelper::TakeConsumed() {
    MissileRecordMgr::Inst()->TakeConsumed();
    CannonRecordMgr::Inst()->TakeConsumed();
}

void WeaponRecordHelper::LoadLocalActiveWeapon() {
    MissileRecordMgr::Inst()->LoadLocalActiveWeapon();
    CannonRecordMgr::Inst()->LoadLocalActiveWeapon();
}

void WeaponRecordHelper::PurchaseWeapon(const Text& code, const WeaponDiscountInfo* discount) {
    if (BaseWeanponRecordMgr* record = RecordOf(code)) record->PurchaseWeapon(code, discount);
}

// An answer of 0 can mean an empty stock as well as an unknown code.
int WeaponRecordHelper::GetAmountLeft(const Text& code) {
    const BaseWeanponRecordMgr* record = RecordOf(code);
    return record ? record->GetAmountLeft(code) : 0;
}

int WeaponRecordHelper::GetAmountLeftWithConsume(const Text& code) {
    const BaseWeanponRecordMgr* record = RecordOf(code);
    return record ? record->GetAmountLeftWithConsume(code) : 0;
}

bool WeaponRecordHelper::IsWeaponActive(const Text& code) {
    const BaseWeanponRecordMgr* record = RecordOf(code);
    return record && record->GetActiveWeapon() == code;
}

void WeaponRecordHelper::SwitchWeapon(const Text& code) {
    if (BaseWeanponRecordMgr* record = RecordOf(code)) record->SwitchWeapon(code);
}
