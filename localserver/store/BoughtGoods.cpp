#include "localserver/store/BoughtGoods.h"

#include <cmath>

#include "game/common/Identifys.h"
#include "game/store/MonthlyCardProfile.h"
#include "localserver/Now.h"
#include "localserver/operations/Activities.h"
#include "localserver/operations/LevelFund.h"
#include "localserver/player/Reward.h"

using namespace engine;
using IAP::IAPRes;
using IAP::IAPResType;
using IAP::IAPType;

void BoughtGoods::Deliver() {
    _player.Set("GameEtc", "BuyIAP", 1);
    LevelFund::Count(_player, _product.price_USD, _boughtAt);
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
                Activities::Count(_player, {{ActivityTarget::RZS, res.Amount}});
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
    if (_product.IAPType == IAPType::Diamond) reward.Add("ZS", _festival.TakeDiamonds(_product.index));
    reward.GiveTo(_player);
}

void BoughtGoods::KeepChests(const IAPRes& chests) {
    for (int i = 0; i < chests.Amount; ++i)
        _player.Set("IAPChestData", Identifys::NewUuid(),
                    Json::Object{{"chestId", chests.ChestId}, {"rank", _player.League()}});
}

void BoughtGoods::KeepTeamGift(const IAPRes& packets) {
    Json gifts = _player["TeamGifts"];
    gifts.Append(Json::Object{{"diamonds", packets.Diamond}, {"packets", packets.Amount}});
    _player.Set("TeamGifts", std::move(gifts));
}

void BoughtGoods::StartMonthlyCard() {
    auto card = _player.Get<MonthlyCardProfile>();
    card.Prolong(std::floor(Now()), _player.Number("Zoom"));
    _player.Set(card);
}
