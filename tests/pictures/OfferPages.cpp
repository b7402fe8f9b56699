/*
 * Builds samples of the store's offers, over the hangar. The hangar is shown first; then the date,
 * the level and the records of the offers are set, and the store is opened last, so that it finds
 * them in place. Times in the records are reckoned from the date of the sample, which keeps the
 * remaining times the same in every run.
 */
#include "tests/pictures/OfferPages.h"

#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/store/pages/PopPage_Store.h"
#include "game/store/pages/PopPage_StoreGiftInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/ServerTime.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;

namespace {

// Sets the server's time first, because the id of the market is taken from it in the last line.
// The level is the one from which the shop is open, and replaces the level given by the hangar.
void ComeOn(const DateTime& time) {
    SetServerTime(time);
    UserProfile::Inst()->SetLevel(GameFuncMgr::ShopLimit());
    UserProfile::Inst()->MarketCurID = TimeManager::InstAC()->ServerTimeZoomNow();
}

// Sets a player whose account is two days old on the given date. The plane's offer began 50,000
// seconds before noon, at 22:06:40 the day before. The blueprint gift began 50 minutes ago and has
// a duration of 172,800 seconds, or two days. Doubled braces in the formats come out as single
// ones.
void MakeAllOffers() {
    const DateTime time{2026, 12, 22, 12};
    const double now = TimeManager::GetUnixTimeStamp(time);
    ComeOn(time);
    UserProfile::Inst()->CreateAt = time.AddDays(-2).ToText();
    CostHelper::RefreshMoney(CostType::diamond, 4000);
    PushPlaneManager::Inst()->LoadProfile(Format(R"({{"code": "A06", "time": {0:0}}})", now - 50000));
    ProfileMgr::BlueprintGiftProfile() = ReadRecord<BlueprintGiftProfile>(
        Json(Format(R"({{"sTime": {0:0}, "dTime": 172800, "p": [1], "bpGift": [
        {{"plane": "C02", "bp": 18, "zs": 15}}, {{"plane": "B01", "bp": 8, "zs": 16}},
        {{"plane": "C03", "bp": 24, "zs": 20}}]}})",
                    now - 3000)));
}

/// A day without anything special, for a member of a team.
void MakeFewOffers() {
    // Differs from the hangar's player by being in a team. The plane's offer below starts at this
    // very moment and is marked as bought.
    UserProfile::Inst()->TeamId = 7;
    const DateTime time{2027, 1, 13, 12};
    ComeOn(time);
    PushPlaneManager::Inst()->LoadProfile(
        Format(R"({{"code": "C06", "time": {0:0}, "buyed": 1}})", TimeManager::GetUnixTimeStamp(time)));
}

// Opens the store without asking for a kind of offer, then presses the button of the tab. The
// store has to be open when the first call returns, since its page is fetched and used at once.
void OpenGifts() {
    PageHepler::ToStore(PageHepler::StoreType::None, "MainPage");
    dynamic_cast<PopPage_Store*>(PageMgr::GetPage("PopPage_Store"))
        ->StandardModel()
        ->ClickButton(PopPage_StoreModel::GiftBag);
}

}  // namespace

std::vector<Sample> OfferPages() {
    return {
        OverHangar("Store_GiftBag",
                   [] {
                       MakeAllOffers();
                       OpenGifts();
                   }),
        OverHangar("Store_GiftBag-planes",
                   [] {
                       MakeAllOffers();
                       PageHepler::ToStore(PageHepler::StoreType::PushPlane, "MainPage");
                   }),
        OverHangar("Store_GiftBag-quiet",
                   [] {
                       MakeFewOffers();
                       OpenGifts();
                   }),
        OverHangar("PopPage_StoreGiftInfo",
                   [] {
                       const auto* pack = IAP::IAPProductManager::Inst()->Take(IAP::IAPType::PlaneGift, 1);
                       PageMgr::ShowPopPage<PopPage_StoreGiftInfo>(pack->GetIAPResAsList());
                   }),
        OverHangar("PopPage_StoreGiftInfo-offer",
                   [] {
                       const std::vector<IAP::IAPRes> goods{
                           {.IAPResType = IAP::IAPResType::plane, .Amount = 1, .Plane = "B06"},
                           {.IAPResType = IAP::IAPResType::blueprint, .Amount = 15, .Plane = "B06"}};
                       // The price is 320 diamonds, and the callback is empty, so it has no effect
                       // when called.
                       PageMgr::ShowPopPage<PopPage_StoreGiftInfo>(
                           goods, Text("Plane of the day"),
                           BuyData{{CostType::diamond, 320}, Callable<void()>([] {})});
                   }),
    };
}
