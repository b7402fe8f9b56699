/*
 * Keeps a player's weekly sale as a record among his weapon data. The constructor reads the
 * record, and each change writes all of it back, so two sales for one player should not be changed
 * side by side.
 */
#include "localserver/weapons/WeaponSale.h"

#include "engine/maths/Random.h"
#include "engine/scene/Time.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/TimeManager.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

constexpr const char* SaleKey = "discount";

/// Draws a weapon that the sale offers to this group.
Text Draw(WeaponType type, const Text& group) {
    std::vector<Text> weapons = WeaponPropertyMgr::Inst()->GetWeaponCodeList(type);
    std::erase_if(weapons, [&](const Text& weapon) {
        return !CfgDataCollection::GetWeaponDiscountCfgData().FindWeaponDiscountInfo(group, weapon);
    });
    // The upper bound is exclusive, so each index is valid; with no weapon on offer the text is
    // empty.
    return weapons.empty() ? "" : weapons[Random::Shared().Range(0, static_cast<int>(weapons.size()))];
}

}  // namespace

WeaponSale::WeaponSale(Player& player)
    : _player(player), _record(ReadRecord<WeaponDiscountRecordMgr>(player[Player::WeaponKey][SaleKey])) {}

void WeaponSale::Renew() {
    const auto now = static_cast<double>(Time::UtcMilliseconds());
    const Text week = TimeManager::GetWeekFirstDay(_player.OnHisClock(now)).ToText("yyyy-MM-dd");
    // The week is named by its first day on the player's clock. The draw stays as it is until that
    // day changes.
    if (_record.Week() == week) return;
    // One group is drawn for both weapons, since the discounts differ by group.
    const Text group = Random::Shared().Range(0, 2) == 0 ? "t1" : "t2";
    _record.BeginWeek(week, group, Draw(WeaponType::Cannon, group), Draw(WeaponType::Missile, group));
    Store();
}

const WeaponDiscountInfo* WeaponSale::FindOffer(const Text& weapon, double seconds) const {
    // The player's clock takes milliseconds: 5 seconds become 5000.
    return _record.FindDiscount(weapon, _player.OnHisClock(seconds * 1000));
}

void WeaponSale::Count(const Text& weapon) {
    _record.CountPurchase(weapon);
    Store();
}

void WeaponSale::Store() { _player.Set(Player::WeaponKey, SaleKey, WriteRecord(_record)); }
