/*
 * Hands over a product bought for real money. Deliver first notes the purchase in the player's
 * records, then either prolongs the monthly card or lets GiveContent gather the goods into one
 * reward. Chests and red packets stay out of that reward: they are kept with the player until they
 * are used, and TakeChest later takes a chest out again. Bonus has its value once Deliver has run.
 */
#include "localserver/store/BoughtGoods.h"

#include <cmath>

#include "game/common/Identifys.h"
#include "game/player/GameEtcProfile.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/offers/PushPackManager.h"
#include "localserver/Now.h"
#include "localserver/operations/Activities.h"
#include "localserver/operations/LevelFund.h"
#include "localserver/player/Reward.h"
#include "localserver/social/TeamGifts.h"

using namespace engine;
using IAP::IAPRes;
using IAP::IAPResType;
using IAP::IAPType;

namespace {

constexpr const char* ChestsKey = "IAPChestData";

}  // namespace

void BoughtGoods::Deliver() {
    auto history = _player.Get<GameEtcProfile>();
    history.NotePurchase();
    _player.Set(history);
    LevelFund::Count(_player, _product.price_USD, _boughtAt);
    // The card ends the delivery here. Its diamonds are not given now but fetched through
    // CardRequests::ReceiveMonthlyReward.
    if (_product.IAPType == IAPType::MonthlyCard) return StartMonthlyCard();
    // By this key the game knows that he has had the newcomers' gift.
    if (_product.IAPType == IAPType::NewPlayerGift) _player.Set(PushPackManager::ProfileKey, "6", 1);
    if (_product.IAPType == IAPType::HolidayGift) _festival.NoteGift(_product.index);
    GiveContent();
}

void BoughtGoods::GiveContent() {
    Reward reward;
    for (const IAPRes& res : _product.GetIAPResAsList()) switch (res.IAPResType) {
            case IAPResType::plane:
                reward.AddPlane(res.Plane);
                break;
            case IAPResType::blueprint:
                reward.Add("LT", res.Plane, res.Amount);
                break;
            case IAPResType::missile:
                reward.Add("DD", res.WeaponId, res.Amount);
                break;
            case IAPResType::cannon:
                reward.Add("JP", res.WeaponId, res.Amount);
                break;
            case IAPResType::diamond:
                reward.Add("ZS", res.Amount);
                // The product's own diamonds count for activities, at the time of the purchase.
                // The festival's bonus further down is not counted.
                Activities::Count(_player, {{ActivityTarget::RZS, res.Amount}}, _boughtAt);
                break;
            case IAPResType::gold:
                reward.Add("JB", res.Amount);
                break;
            case IAPResType::chest:
                KeepChests(res);
                break;
            case IAPResType::redPackets:
                TeamGifts::Keep(_player, res.Diamond, res.Amount);
                break;
        }
    if (_product.IAPType == IAPType::Diamond) {
        // TakeDiamonds also marks the pack as bought in the festival, so it must run once for a
        // purchase.
        _bonus = _festival.TakeDiamonds(_product.index);
        reward.Add("ZS", _bonus);
    }
    reward.GiveTo(_player);
}

// Every chest gets a key of its own, so 3 equal chests make 3 entries and can be opened one at a
// time. The league is stored as it is on delivery.
void BoughtGoods::KeepChests(const IAPRes& chests) {
    for (int i = 0; i < chests.Amount; ++i)
        _player.Set(ChestsKey, Identifys::NewUuid(),
                    WriteRecord(ChestIdData{chests.ChestId, _player.League()}));
}

ChestIdData BoughtGoods::TakeChest(Player& player, int chestId) {
    // The chest is removed from a copy, since the loop walks the stored records. The first one
    // with the right id is taken.
    Json chests = player[ChestsKey];
    for (const auto& [name, value] : player[ChestsKey].Members()) {
        const auto chest = ReadRecord<ChestIdData>(value);
        if (chest.ChestId != chestId) continue;
        chests.Remove(name);
        player.Set(ChestsKey, std::move(chests));
        return chest;
    }
    throw Error(Format("the player has no chest {0} of the store", chestId));
}

void BoughtGoods::StartMonthlyCard() {
    auto card = _player.Get<MonthlyCardProfile>();
    // Gets the time of delivery in whole seconds, not that of the purchase.
    card.Prolong(std::floor(Now()), _player.Zone());
    _player.Set(card);
}
