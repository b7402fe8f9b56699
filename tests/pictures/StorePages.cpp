/*
 * Each sample pairs a name with a function that first puts the player's profile, level and offers
 * into a known state and then opens a store or purchase page. Pages read singletons such as
 * UserProfile and MarketRecordMgr, so that state has to be in place before the page opens. The
 * functions run when a sample is shown. The program collects its samples before it sets up a
 * stage, so building the list must not touch the game itself.
 */
#include "tests/pictures/StorePages.h"

#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/player/net/ServerDialog.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/store/pages/PopPage_AdFilm.h"
#include "game/store/pages/PopPage_FreeDiamondPage.h"
#include "game/store/pages/PopPage_FristPurchasePage.h"
#include "game/store/pages/PopPage_Store.h"
#include "game/store/pages/PurchasePage.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/pictures/PlanePages.h"

using namespace engine;
using enum PageHepler::StoreType;

namespace {

// Five offers cost diamonds, one of them nothing at all, and three cost gold. Two carry a "rec"
// value, and the stock varies from 1 to 3, so that differing cards stand side by side.
constexpr const char* Market = R"({
    "Pay-gold": {"amout": 500, "stock": 1, "costType": "diamond", "cost": 0},
    "Missile-M6": {"amout": 40, "stock": 3, "costType": "diamond", "cost": 11, "rec": 1},
    "Cannon-C7": {"amout": 1500, "stock": 3, "costType": "diamond", "cost": 14},
    "CAD-C02": {"amout": 5, "stock": 3, "costType": "gold", "cost": 240},
    "CAD-B02": {"amout": 3, "stock": 3, "costType": "gold", "cost": 360, "rec": 3},
    "T-T1": {"amout": 20, "stock": 3, "costType": "gold", "cost": 320},
    "E-A_2": {"amout": 1, "stock": 2, "costType": "diamond", "cost": 40},
    "P-P3": {"amout": 1, "stock": 3, "costType": "diamond", "cost": 6}})";

// Raises the level to the shop's limit first, since the sample with level 1 shows the store
// locked.
void OpenStore(PageHepler::StoreType type) {
    UserProfile::Inst()->SetLevel(GameFuncMgr::ShopLimit());
    // Counted back from the present server time, so the market's age is the same 40,000 on each
    // run.
    UserProfile::Inst()->MarketCurID = TimeManager::InstAC()->ServerTimeZoomNow() - 40'000;
    MarketRecordMgr::Inst()->ParseRecMarketItem(Market);
    PageHepler::ToStore(type, "MainPage");
}

void OpenVipTab() {
    OpenStore(None);
    // The page is looked up by name and used at once, so OpenStore must have opened it before.
    dynamic_cast<PopPage_Store*>(PageMgr::GetPage("PopPage_Store"))
        ->StandardModel()
        ->ClickButton(PopPage_StoreModel::Senior);
}

/// Opens the store for somebody who has bought before.
void OpenStoreForBuyer() {
    // The card, the chest and the promoted plane are set before OpenStore, so that the page finds
    // them when it opens.
    ProfileMgr::MonthlyCardProfile().Prolong(TimeManager::InstAC()->ServerTimestamp(), 0);
    ProfileMgr::IAPChestDataProfile().LoadProfile(R"({"1": {"chestId": 41, "rank": 3}})");
    PushPlaneManager::Inst()->Promote({.code = "B06"}, TimeManager::InstAC()->ServerTimeZoomNow());
    OpenStore(None);
}

// Picks the last product of the type. The type needs at least one product, because back() on an
// empty list is undefined.
const std::vector<IAP::IAPRes>& Goods(IAP::IAPType type) {
    return IAP::IAPProductManager::Inst()->Take(type).back()->GetIAPResAsList();
}

}  // namespace

std::vector<Sample> StorePages() {
    return {
        OverHangar("Store_Discount", [] { OpenStore(None); }),
        OverHangar("Store_Discount-buyer", OpenStoreForBuyer),
        OverHangar("Store_Discount-diamonds", [] { OpenStore(Diamond); }),
        OverHangar("Store_Discount-gold", [] { OpenStore(Gold); }),
        OverHangar("Store_Senior", OpenVipTab),
        OverHangar("PurchasePage", [] { PurchasePage::ShowPlane("C02"); }),
        OverHangar("PurchasePage-pack",
                   [] {
                       // Goods is called when the sample is shown, by which time the stage has
                       // started the game and its products can be looked up.
                       ServerDialog::Show("PurchaseSuccess", "IAP_Starter", "", {"OK"},
                                          PurchasePage::Celebrate(Goods(IAP::IAPType::NewPlayerGift)));
                   }),
        OverHangar("PurchasePage-planes",
                   [] {
                       ServerDialog::Show("PurchaseSuccess", "IAP_Plane3", "", {"OK"},
                                          PurchasePage::Celebrate(Goods(IAP::IAPType::PlaneGift)));
                   }),
        OverHangar("PopPage_Store-locked",
                   [] {
                       // Calls ToStore directly, because OpenStore would lift the level to the
                       // limit and unlock the store.
                       UserProfile::Inst()->SetLevel(1);
                       PageHepler::ToStore(None, "MainPage");
                   }),
        OverHangar("PopPage_FristPurchasePage", [] { PageMgr::ShowPopPage<PopPage_FristPurchasePage>(); }),
        OverHangar("PopPage_FreeDiamondPage", [] { PageMgr::ShowPopPage<PopPage_FreeDiamondPage>(); }),
        OverHangar(
            "PopPage_AdFilm",
            [] { PageMgr::ShowPopPage<PopPage_AdFilm>("B01", 15, Callable<void(bool)>([](bool) {})); }),
    };
}
