/*
 * Keeps two counts for a weapon, the stock and the shots of the present battle, and subtracts one
 * from the other only when asked. A battle goes through TakeSnapshot, ConsumeWeapon for its shots
 * and TakeConsumed, which settles them with the stock. Changes of the chosen weapon pass through
 * SwitchWeapon, which also stores the choice on the device and lets the derived class tell the
 * listeners. In the tutorial's battle the getters answer with fixed values and shots aren't
 * counted.
 */
#include "game/weapons/BaseWeanponRecordMgr.h"

#include "engine/core/FindOr.h"
#include "game/battle/net/GameRoomMgr.h"
#include "game/battle/units/BattlefieldUnitsMgr.h"
#include "game/common/CastHelper.h"
#include "game/common/DataUtil.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;
using Photon::GameRoomMgr;

namespace {

constexpr int Endless = std::numeric_limits<int>::max();

}  // namespace

void BaseWeanponRecordMgr::LoadWeapon(const Json& amounts) {
    _weaponAmountLeft.clear();
    // A code without known properties has the type Null, so it is left out too.
    for (const auto& [code, amount] : amounts.Members())
        if (WeaponPropertyMgr::Inst()->GetWeaponType(code) == _kind.weaponType)
            _weaponAmountLeft[code] = DataUtil::TryGetInt(amounts, code, 0);
    BroadcastMsgAfterAmountUpdate();
}

void BaseWeanponRecordMgr::LoadLocalActiveWeapon() {
    _activeWeapon = ProfileMgr::LocalUserProfile().GetCurrentWeapon(_kind.localProfileKey, _kind.freeWeapon);
    // The stock must have been loaded before. With an empty one, a stored choice that isn't free
    // would be replaced here, and SwitchWeapon would store the free weapon over it.
    FallBackToFreeWeapon();
}

void BaseWeanponRecordMgr::TakeSnapshot() {
    // Shots that TakeConsumed hasn't settled are forgotten, so they don't count against the new
    // battle.
    _consumeWeaponAmount.clear();
    FallBackToFreeWeapon();
}

void BaseWeanponRecordMgr::FallBackToFreeWeapon() {
    if (GetAmountLeft(_activeWeapon) < 1) SwitchWeapon(_kind.freeWeapon);
}

bool BaseWeanponRecordMgr::IsFixedWeapon() {
    return BattlefieldUnitsMgr::Exist() && GameRoomMgr::Exist() &&
           GameRoomMgr::Inst()->GameMode == GameMode::TUTORIAL;
}

int BaseWeanponRecordMgr::GetAmountLeft(const Text& code) const {
    if (code == _kind.freeWeapon || IsFixedWeapon()) return Endless;
    return std::max(FindOr(_weaponAmountLeft, code, 0), 0);
}

int BaseWeanponRecordMgr::GetConsumeWeaponAmount(const Text& code) const {
    return IsFixedWeapon() ? 0 : FindOr(_consumeWeaponAmount, code, 0);
}

int BaseWeanponRecordMgr::GetAmountLeftWithConsume(const Text& code) const {
    // This can fall below zero: with 60 in stock and 70 fired it is -10. Callers should therefore
    // test for more than 0.
    return GetAmountLeft(code) - GetConsumeWeaponAmount(code);
}

void BaseWeanponRecordMgr::ConsumeWeapon(const Text& code, int cnt) {
    if (!code.IsEmpty() && cnt > 0 && !IsFixedWeapon()) _consumeWeaponAmount[code] += cnt;
}

void BaseWeanponRecordMgr::TakeConsumed() {
    // With 60 in stock and 25 fired, 35 remain. Shots of a weapon without an entry in the stock
    // change nothing and are dropped with the others below.
    for (auto& [code, amount] : _weaponAmountLeft)
        amount = std::max(amount - GetConsumeWeaponAmount(code), 0);
    _consumeWeaponAmount.clear();
    // Comes last, so that listeners read the new stock and no open shots.
    BroadcastMsgAfterAmountUpdate();
}

Text BaseWeanponRecordMgr::GetActiveWeapon() const {
    return IsFixedWeapon() ? _kind.tutorialWeapon : _activeWeapon;
}

Text BaseWeanponRecordMgr::GetActiveWeaponTrim() const {
    const Text weapon = GetActiveWeapon();
    // The stored choice stays as it is; only the answer changes when the shots of the battle have
    // used up the stock.
    return GetAmountLeftWithConsume(weapon) > 0 ? weapon : _kind.freeWeapon;
}

void BaseWeanponRecordMgr::SwitchWeapon(const Text& code) {
    _activeWeapon = code;
    ProfileMgr::LocalUserProfile().SetCurrentWeapon(_kind.localProfileKey, code);
    BroadcastMsgAfterSwitch(code);
}

void BaseWeanponRecordMgr::PurchaseWeapon(const Text& code, const WeaponDiscountInfo* discount) {
    const WeaponPrice* price = WeaponPriceMgr::Inst()->GetWeaponPrice(code);
    // Without a price the purchase ends before the stock, the choice or the server is touched.
    if (!price) return;
    // The sum is a double because the stock can be Endless, and adding to the largest int would
    // overflow.
    const double amount = static_cast<double>(GetAmountLeft(code)) + price->With(discount).amount;
    _weaponAmountLeft[code] = ZQ::CastHelper::Double2Int(amount);
    BroadcastMsgAfterAmountUpdate();
    SwitchWeapon(code);
    Client::Request("PurchaseWeaponV2", {code});
    WeaponDiscountRecordMgr::Inst()->RecordPurchaseWeapon(code);
}
