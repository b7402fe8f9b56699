/*
 * Works out what a running festival adds to a player's purchases, and notes what he has taken.
 * There are two kinds: additions to the store's packs, looked up by the server's time with his
 * purchase records, and gifts, looked up by his own clock. TakeDiamonds and Gold serve the first
 * kind; NoteGift and GiveFreeGift serve the second and share one profile.
 */
#include "localserver/store/FestivalOffers.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/player/TimeManager.h"
#include "game/store/iap/StorePurchase.h"
#include "game/store/offers/FestivalShopAddDataMgr.h"
#include "game/store/offers/IAPFestivalGiftCfgData.h"
#include "game/store/offers/IAPFestivalGiftProfile.h"

using namespace engine;

namespace {

FirstPurchaseRecordMgr PurchasesOf(const Player& player) {
    FirstPurchaseRecordMgr purchases;
    purchases.LoadProfile(player[FirstPurchaseRecordMgr::ProfileKey].ToText());
    return purchases;
}

}  // namespace

const FestivalGift* FestivalOffers::Gifts() const {
    // This clock is in milliseconds, unlike _now and TimeAtServer, which are in seconds.
    return CfgDataCollection::GetIAPFestivalGiftCfgData().GetActiveFestivalGift(
        _player.OnHisClock(_now * 1000));
}

double FestivalOffers::TimeAtServer() const { return _now + TimeManager::ServerTimezoneOffsetSeconds(); }

/// A festival may have ended between his tap and his payment.
int FestivalOffers::TakeDiamonds(int pack) {
    constexpr auto Key = FirstPurchaseRecordMgr::ProfileKey;
    const FestivalShopAddDataMgr& table = *FestivalShopAddDataMgr::Inst();
    const double paid = TimeAtServer(), tapped = paid - StorePurchase::Patience;
    // The purchases are read once, when the lambda is made, so both times are judged by the
    // records from before this purchase.
    const auto additionAt = [&, purchases = PurchasesOf(_player)](double time) {
        return table.GetShopAddition(time, purchases).diamondAdd.at(static_cast<size_t>(pack));
    };
    // The better of the two counts, not their sum. If a festival that adds 100 ended after the
    // tap, the values are 0 and 100, and he gets 100.
    const int addition = std::max(additionAt(paid), additionAt(tapped));
    for (const FestivalShopAddCfgItem& festival : table.GetFestivals()) {
        // Festivals that ran at either time are marked, matching the two times used above. The
        // marks come after the addition is known, because it depends on them.
        if (!festival.IsActive(paid) && !festival.IsActive(tapped)) continue;
        const std::string id = std::to_string(festival.id);
        // Starts from what is stored, so that marks of other packs stay. Pack 2 in festival 7 sets
        // "2" to 1 in the record "7".
        Json packs = _player[Key][id];
        packs.Set(std::to_string(pack), 1);
        _player.Set(Key, id, std::move(packs));
    }
    return addition;
}

int FestivalOffers::Gold(int pack) const {
    // Just looks the addition up for the present time; unlike TakeDiamonds it marks nothing.
    const auto addition =
        FestivalShopAddDataMgr::Inst()->GetShopAddition(TimeAtServer(), PurchasesOf(_player));
    return addition.goldAdd.at(static_cast<size_t>(pack));
}

void FestivalOffers::NoteGift(int product) {
    const FestivalGift* festival = Gifts();
    // With no festival running any more, there is no id to note the gift under.
    if (!festival) return;
    auto taken = _player.Get<IAPFestivalGiftProfile>();
    taken.Take(festival->id, ToText(product));
    _player.Set(taken);
}

void FestivalOffers::GiveFreeGift(int id) {
    const FestivalGift* festival = Gifts();
    auto taken = _player.Get<IAPFestivalGiftProfile>();
    // The id must be that of the festival running now, so a request from a page of an earlier one
    // fails.
    if (!festival || festival->id != id || !festival->hasFreeGift ||
        !taken.CanBuy(id, IAPFestivalGiftProfile::FreeGift))
        throw Error("there is no free gift of festival " + std::to_string(id) + " for him");
    taken.Take(id, IAPFestivalGiftProfile::FreeGift);
    _player.Set(taken);
    const MiscCfgData& amounts = CfgDataCollection::GetMiscCfgData();
    _player.Give({CostType::diamond, amounts.FreeFestivalGiftDiamond});
    _player.Give({CostType::gold, amounts.FreeFestivalGiftGold});
}
