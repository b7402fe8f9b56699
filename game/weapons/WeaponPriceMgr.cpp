/*
 * Loads the usual prices of weapons and, on request, puts an offer of the weekly sale in their
 * place.
 */
#include "game/weapons/WeaponPriceMgr.h"

#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"

using namespace engine;

WeaponPrice WeaponPrice::With(const WeaponDiscountInfo* offer) const {
    // An offer replaces the amount and the cost but keeps the currency: 100 shots for 50 gold with
    // an offer of 150 for 50 become 150 for 50 gold.
    return offer ? WeaponPrice{code, offer->amount, {cost.costType, offer->costValue}} : *this;
}

WeaponPrice WeaponPrice::Now() const { return With(WeaponDiscountRecordMgr::Inst()->IsDiscountWeapon(code)); }

void WeaponPriceMgr::LoadConfig() {
    _weaponPriceList.clear();
    ConfigTable("weaponPrice").ForEachRow([this](const ConfigRow& row) {
        const CostType type = DataUtil::ParseCostType(row.Read<Text>("CostType"));
        _weaponPriceList.push_back({row.Name(), row.Read<int>("Amt"), {type, row.Read<int>("CostValue")}});
    });
}

const WeaponPrice* WeaponPriceMgr::GetWeaponPrice(const Text& code) const {
    const auto found = std::ranges::find(_weaponPriceList, code, &WeaponPrice::code);
    // The pointer leads into the list, which LoadConfig clears and fills again, so it must not be
    // kept across a reload.
    if (found != _weaponPriceList.end()) return &*found;
    Log::Error(code + " 不存在");
    return nullptr;
}
