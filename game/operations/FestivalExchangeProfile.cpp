/*
 * Keeps count of the presents a player takes in the exchange of the open festival.
 * FestivalExchange finds the voucher in the open period, has CanExchange renew the record and
 * check the limit and the goods, and then counts and sends the request. The counts belong to the
 * festival in id, so Renew has to run before they are read or raised.
 */
#include "game/operations/FestivalExchangeProfile.h"

#include "game/analytics/GameAnalysis.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/MiscResProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/net/Client.h"

using namespace engine;

void FestivalExchangeProfile::Renew(const DateTime& now) {
    const auto* festival = CfgDataCollection::GetFestivalExchangeCfgData().GetActivePeriod(now);
    // While no exchange is open the old counts stay; only another festival's id clears them.
    if (!festival || festival->id == id) return;
    id = festival->id;
    exchangeTimesDic.clear();
}

bool FestivalExchangeProfile::IsLeft(const FestivalExchangeVoucher& voucher) const {
    return GetExchangeTimes(voucher.voucherId) < voucher.maxExchangeTimes;
}

bool FestivalExchangeProfile::CanExchange(const FestivalExchangeVoucher& voucher) {
    Renew(TimeManager::InstAC()->ClientTrustyNowTime());
    return IsLeft(voucher) && std::ranges::all_of(voucher.fromRes, [](const ActivityRes& price) {
               return MiscResProfile::Inst()->IsResEnough(price);
           });
}

bool FestivalExchangeProfile::FestivalExchange(int voucherId) {
    const auto* festival = CfgDataCollection::GetFestivalExchangeCfgData().GetActivePeriod(
        TimeManager::InstAC()->ClientTrustyNowTime());
    const auto* voucher = festival ? festival->GetFestivalExchangeVoucher(voucherId) : nullptr;
    if (!voucher || !CanExchange(*voucher)) return false;
    // Counted before the server answers, so that a second tap meets the new count: with a limit of
    // 2 and 1 taken, this makes 2 and IsLeft turns false.
    Count(voucherId);
    Client::Request("FestivalExchange", {id, voucherId});
    GA::GameAnalysis::GA_FestivalExchange(id, voucherId);
    return true;
}
