#include "tests/pilots/StoreErrands.h"

#include "engine/system/Files.h"
#include "game/common/Identifys.h"
#include "game/config/GameFuncMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/GoldExchangeDataMgr.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/iap/StorePurchase.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "tests/pilots/HangarErrands.h"

using namespace engine;

namespace {

/// Diamonds that he keeps if he has not paid for them.
constexpr int Savings = 400;

/// Whether these would raise the plane that he flies.
bool HelpsHisPlane(const Text& plane) {
    return plane == PlaneRecordMgr::Inst()->CurrentPlane() &&
           PlaneLevelRecordMgr::Inst()->NeedsBlueprints(plane);
}

}  // namespace

void StoreErrands::Run() {
    if (!GameFuncMgr::IsShopOpened()) return;
    _player.Press("MainPage", "Store");
    _player.Press("PopPage_Store", "Discount");
    _player.Wait(3);  // until the day's market is there
    if (_pays) UseMonthlyCard();
    VisitMarket();
    _player.Press("PopPage_Store", "GiftBag");
    VisitOffers();
    if (_pays || UserProfile::Inst()->Diamond() > Savings) {
        _player.Press("PopPage_Store", "Discount");
        BuyGoldForNextPlane();
    }
    _player.Leave("PopPage_Store", "Back");
    if (FirstPurchaseGift::CanReceive()) _player.Press("MainPage", "FirstCharge");
}

void StoreErrands::VisitMarket() {
    const size_t offers = MarketRecordMgr::Inst()->getRecItemList().size();
    for (size_t place = 0; place < offers; ++place) {
        const MarketRecItem offer = MarketRecordMgr::Inst()->getRecItemList()[place];
        if (!Wants(offer)) continue;
        const auto buy = [&] { Buy(offer, static_cast<ptrdiff_t>(place)); };
        offer.IsGift() ? _diary.Earn("store's gifts", buy) : buy();
    }
}

void StoreErrands::Buy(const MarketRecItem& offer, ptrdiff_t place) {
    _player.PressItem("Store_Discount", "List/Content/Market/Cards", place);
    const bool isPlane = offer.mainClass == SupplyBox_Market_Class::CAD;
    const char* page = isPlane ? "PopPage_MarketBluePrintConfirmPage" : "PopPage_MarketConfirmPage";
    if (!_player.Press(page, "Buy")) throw Error("the pilot cannot buy " + offer.Key().Str());
    _player.Leave(page, "Close");
    _diary.Note(offer.IsGift() ? "market's gifts" : "market's blueprints", offer.IsGift() ? 1 : offer.amout);
}

/// Blueprints only at their first price, and when there is gold left.
bool StoreErrands::Wants(const MarketRecItem& offer) {
    if (offer.OverSale()) return false;
    const bool isAffordable = CostHelper::IsMoneyEnough(offer.costType, 3 * offer.cost);
    return offer.IsGift() || (offer.mainClass == SupplyBox_Market_Class::CAD && offer.rec == 0 &&
                              isAffordable && HelpsHisPlane(offer.objectID));
}

void StoreErrands::UseMonthlyCard() {
    if (ProfileMgr::MonthlyCardProfile().Statu() == CardStatus::AlreadyReceived) return;
    const double before = Paid();
    _player.Press("Store_Discount", "Take");
    _diary.Note(Paid() > before ? "bought the monthly card" : "monthly card", Paid() > before ? 0 : 1);
}

/// When gold is missing for it, he exchanges diamonds.
void StoreErrands::BuyGoldForNextPlane() {
    const PlaneEtcInfo* plane = HangarErrands::FindNextPlane();
    const int missing = plane ? plane->Cost.costValue - UserProfile::Inst()->Gold() : 0;
    if (missing <= 0) return;
    for (const auto& [id, pack] : GoldExchangeDataMgr::Inst()->GetExchangeData()) {
        if (pack.gold < missing || pack.diamond > UserProfile::Inst()->Diamond()) continue;
        _player.PressItem("Store_Discount", "List/Content/Gold/Cards", pack.index);
        _player.Press("PopPage_BuyGoldPage", "Buy");
        _player.Leave("PopPage_BuyGoldPage", "Close");
        return _diary.Note(Format("{0} gold for {1} diamonds", pack.gold, pack.diamond));
    }
}

void StoreErrands::VisitOffers() {
    _diary.Earn("store's gifts", [this] {
        if (_player.Press("Store_GiftBag", "Free")) _diary.Note("festival's free gift");
    });
    if (!_pays) return;
    Pay("List/Content/Festival/Cards", 0);
    Pay("List/Content/Festival/Cards", 1);
    Pay("List/Content/Sections/NewPlayer/Cards", 0);
    Pay("List/Content/Sections/PlanePack/Cards", 0);
    BuyBlueprints();
}

/// Taps a card that costs real money, and notes the price if he has not bought it before.
void StoreErrands::Pay(std::string_view cards, int card) {
    const double before = Paid();
    _player.PressItem("Store_GiftBag", cards, card);
    if (Paid() > before) _diary.Note(Format("bought a pack for ${0:F2}", Paid() - before));
}

void StoreErrands::BuyBlueprints() {
    const BlueprintGiftProfile& gifts = ProfileMgr::BlueprintGiftProfile();
    if (gifts.TimeLeft() <= 0) return;
    for (int place = 0; place < gifts.Count(); ++place) {
        const BlueprintGift gift = gifts.GetGiftData()[static_cast<size_t>(place)];
        if (gifts.StatusOf(place) == BlueprintGiftStatus::Purchased || !HelpsHisPlane(gift.PlaneId) ||
            gift.Diamonds > UserProfile::Inst()->Diamond())
            continue;
        _player.PressItem("Store_GiftBag", "List/Content/Sections/Blueprints/Cards", place);
        _player.Press("PopPage_BlueprintGiftConfirmPage", "Buy");
        _player.Leave("PopPage_BlueprintGiftConfirmPage", "Close");
        _player.Wait(1);
        _player.PressItem("PopPage_RewardBP", "Window/Cards/Content", 0);
        _player.Leave("PopPage_RewardBP", "Ok");
        _diary.Note("blueprints for diamonds", gift.BlueprintAmount);
    }
}

/// The shop keeps what it has sold.
double StoreErrands::Paid() {
    const std::string file =
        Files::PersistentFolder() + "/players/shop/" + Identifys::PublicId().Str() + ".json";
    const Json account = Json::Parse(Files::Read(file).value_or("")).value_or(Json());
    double dollars = 0;
    for (const Json& order : account["purchases"].Items())
        dollars +=
            IAP::IAPProductManager::Inst()->Take(ReadRecord<StorePurchase>(order).productId)->price_USD;
    return dollars;
}
