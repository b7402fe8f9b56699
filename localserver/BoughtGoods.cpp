/*
 * Turns a bought product into entries in the player's records. Deliver first marks the purchase; a
 * monthly card then only sets its times, while other products have their resources gathered in one
 * Reward that is given at the end. Chests and team packets don't go into that Reward: they are
 * written straight into the records, where they wait.
 */
#include "localserver/BoughtGoods.h"

#include "engine/scene/Time.h"
#include "game/common/Identifys.h"
#include "localserver/Reward.h"

using namespace engine;
using IAP::IAPRes;
using IAP::IAPResType;
using IAP::IAPType;

void BoughtGoods::Deliver() {
    _player.Set("GameEtc", "BuyIAP", 1);
    // Returns here, so the resource list of a card's product is not given.
    if (_product.IAPType == IAPType::MonthlyCard) return StartMonthlyCard();
    // By this key the game knows that he has had the newcomers' gift.
    if (_product.IAPType == IAPType::NewPlayerGift) _player.Set("PushPackData", "6", 1);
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
                break;
            case IAPResType::gold:
                reward.Add("JB", res.Amount);
                break;
            case IAPResType::chest:
                KeepChests(res);
                break;
            case IAPResType::redPackets:
                KeepTeamGift(res);
                break;
        }
    // Comes on top of the product's own diamonds, and is paid in the same reward.
    if (_product.IAPType == IAPType::Diamond) reward.Add("ZS", _festival.TakeDiamonds(_product.index));
    reward.GiveTo(_player);
}

void BoughtGoods::KeepChests(const IAPRes& chests) {
    // Each chest gets an id of its own as its key, so several of one kind stay apart. The league
    // is the one at the time of purchase.
    for (int i = 0; i < chests.Amount; ++i)
        _player.Set("IAPChestData", Identifys::NewUuid(),
                    Json::Object{{"chestId", chests.ChestId}, {"rank", _player.League()}});
}

void BoughtGoods::KeepTeamGift(const IAPRes& packets) {
    Json gifts = _player["TeamGifts"];
    gifts.Append(Json::Object{{"diamonds", packets.Diamond}, {"packets", packets.Amount}});
    _player.Set("TeamGifts", std::move(gifts));
}

/// The card brings its diamonds on 30 days, of which this is the first. It ends with the last second of the
/// last day on the player's clock. One that still runs is prolonged.
void BoughtGoods::StartMonthlyCard() {
    constexpr int64_t Day = 86400, Days = 30;
    const int64_t now = Time::UtcMilliseconds() / 1000, zone = _player.Number("Zoom");
    // The division cuts the time down to midnight on the player's clock; one second less is the
    // end of yesterday, and taking off the zone leads back to UTC. With now = 90000 and zone =
    // 3600 it is 86400 - 1 - 3600 = 82799.
    const int64_t yesterdaysEnd = (now + zone) / Day * Day - 1 - zone;
    const int64_t end = _player.Number("Monthly", "ETime", 0);
    // A card that is prolonged keeps its earlier "PTime".
    if (end < now) _player.Set("Monthly", "PTime", now);
    // Counting from yesterday's end makes today the first of the 30 days.
    _player.Set("Monthly", "ETime", std::max(end, yesterdaysEnd) + Days * Day);
}
