/*
 * Fills the store tab with the monthly card, packs of gold and diamonds and market offers, and
 * keeps it current while it is open. OnBringIn refreshes the model, listens for profile and market
 * messages and starts a routine that updates the market's countdown once a second. That same tick
 * asks for new market offers when the time is over, and refills the tab when the holiday changes.
 * Adverts report changes of availability to the model until OnDismiss removes the listeners.
 */
#include "game/store/pages/Store_Discount.h"

#include <algorithm>

#include "engine/scene/Scenes.h"
#include "game/common/LanguageManager.h"
#include "game/common/MessengerName.h"
#include "game/common/TimeFormatter.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/display/LocalizeUtils.h"
#include "game/display/UIDataUtils.h"
#include "game/player/ProfileMgr.h"
#include "game/player/net/Client.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/adverts/Ad.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/FestivalShopAddDataMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/TipsMar.h"
#include "game/ui/widgets/ScrollRectExtend.h"

using namespace engine;
using IAP::IAPProductManager;
using IAP::IAPType;

namespace {

IAP::IAPProduct& MonthlyProduct() { return *IAPProductManager::Inst()->Take(IAPType::MonthlyCard, 0); }
int MonthlyDiamonds() { return MonthlyProduct().Amount(IAP::IAPResType::diamond); }

}  // namespace

void Store_DiscountModel::OnCreated() {
    HasFreeDiamonds = CfgDataCollection::GetMiscCfgData().FreeDiamondVisible;
}

void Store_DiscountModel::Refresh() {
    // FreshTimesOnPage compares this name with the current one, so storing it here keeps the next
    // tick from refilling the tab again.
    _festival = FestivalShopAddDataMgr::Inst()->GetCurrentHolidayName();
    SetMonthly();
    RefreshGoldPackage();
    RefreshDiamondPackage();
    MarketReFresh();
}

// Derives the card's state from one status. The price text doubles as a label: it says that the
// reward can be received, that it has been received, or, when the card can be bought, what it
// costs. In that last case the text for the days left is empty.
void Store_DiscountModel::SetMonthly() {
    const MonthlyCardProfile& card = ProfileMgr::MonthlyCardProfile();
    const CardStatus status = card.Statu();
    MonthlyCanReceive = status == CardStatus::CanReceive;
    MonthlyIsTaken = status == CardStatus::AlreadyReceived;
    MonthlyPrice = status == CardStatus::CanReceive        ? LanguageManager::GetValue("Receive")
                   : status == CardStatus::AlreadyReceived ? LanguageManager::GetValue("MonthlyReceived")
                                                           : MonthlyProduct().price;
    MonthlyLeftDays = status == CardStatus::CanBuy
                          ? ""
                          : LanguageManager::GetValue("LeftReceiveDays", card.RemainingTimes());
    MonthlyTip = LanguageManager::GetValue("MonthlyTip", MonthlyDiamonds());
    MonthlyTitle = LocalizeUtils::GetIAPName(MonthlyProduct().primaryKey);
}

void Store_DiscountModel::RefreshGoldPackage() {
    const auto additions = FestivalShopAddDataMgr::Inst()->GetShopAddition().goldAdd;
    const auto& packs = GoldExchangeDataMgr::Inst()->GetExchangeData();
    GoldItemList.Fill(packs, [&](GoldItem& item, const auto& entry) {
        const auto& [id, pack] = entry;
        // The pack's own index picks its addition, not its place in the list: index 2 gets the
        // third entry. An index beyond the additions makes at() throw.
        item.SetUp(id, pack, additions.at(static_cast<size_t>(pack.index)));
    });
}

void Store_DiscountModel::RefreshDiamondPackage() {
    const auto& packs = IAPProductManager::Inst()->Take(IAPType::Diamond);
    const auto additions = FestivalShopAddDataMgr::Inst()->GetShopAddition().diamondAdd;
    DiamondItemList.Fill(packs, [&](DiamondItem& item, const auto& pack) {
        item.SetUp(pack, additions.at(static_cast<size_t>(pack->index)));
    });
}

void Store_DiscountModel::MarketReFresh() {
    const MarketRecordMgr& market = *MarketRecordMgr::Inst();
    // A different id means that new offers have come, so the pause between requests starts over.
    // The comparison has to precede the assignment below, after which the two are equal.
    if (market.MarketCurID() != MerketLastFreshSeconds) _pauseOfMarket.Reset();
    MerketLastFreshSeconds = market.MarketCurID();
    MarketItemList.Fill(market.getRecItemList(), &MarketItem::SetUp);
}

void Store_DiscountModel::FreshTimesOnPage() {
    const double left = MarketRecordMgr::Inst()->TimeLeft();
    // Asks for new offers once the time is below zero and the pause allows it. Without the pause,
    // the tick would repeat the request every second until the offers arrive.
    if (left < 0 && _pauseOfMarket.TryEnd()) MarketRecordMgr::Inst()->MarketFresh();
    // When the offers are 3 seconds overdue, left is -3 and the text is made for 0.
    MarketTime = LanguageManager::GetValue("NextFreshTime", TimeFormatter::FormatTime(std::max(left, 0.0)));
    if (FestivalShopAddDataMgr::Inst()->GetCurrentHolidayName() != _festival) Refresh();
}

void Store_DiscountModel::RefreshAds() {
    FreeVisible = std::ranges::any_of(Scenes::FindAll<Ad>(), &Ad::IsAdAvailable);
}

void Store_DiscountModel::ClickMonthly() {
    switch (ProfileMgr::MonthlyCardProfile().Statu()) {
        case CardStatus::CanReceive:
            Client::Request("ReceiveMonthlyReward");
            return TipsMar::Create(LanguageManager::GetValue("ReceiveDiamond", MonthlyDiamonds()),
                                   UIDataUtils::GREEN_TXT_COLOR);
        case CardStatus::AlreadyReceived:
            return TipsMar::Create("MonthlyReceived", UIDataUtils::RED_TXT_COLOR);
        case CardStatus::CanBuy:
            IAPManager::Inst()->PurchaseProduct(MonthlyProduct().productId);
    }
}

void Store_DiscountModel::ClickFree() {
    if (FreeVisible)
        PageMgr::ShowPopPage("PopPage_FreeDiamondPage");
    else
        TipsMar::Create("NoOfferMsg", UIDataUtils::RED_TXT_COLOR);
}

void Store_Discount::OnRefresh() { PreScrolMove(); }

void Store_Discount::OnBringIn() {
    StandardModel()->Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &Store_DiscountModel::Refresh);
    Listen(MessengerName::MSG_MarketFresh, &Store_DiscountModel::MarketReFresh);
    StartRoutine(CountDown());
    if (!StandardModel()->HasFreeDiamonds) return;
    StandardModel()->RefreshAds();
    for (Ad* ad : Scenes::FindAll<Ad>()) {
        ad->OnAdAvailabilityChange.Add({StandardModel(), &Store_DiscountModel::RefreshAds});
        // Adverts that are not ready are asked for. When their availability changes, the listener
        // above runs RefreshAds, which sets FreeVisible anew.
        if (!ad->IsAdAvailable()) ad->RequestAd();
    }
}

void Store_Discount::OnDismiss() {
    // The callable has to name the same model and method as the one that OnBringIn added.
    for (Ad* ad : Scenes::FindAll<Ad>())
        ad->OnAdAvailabilityChange.Remove({StandardModel(), &Store_DiscountModel::RefreshAds});
}

Routine Store_Discount::CountDown() {
    while (true) {
        // Comes before the first wait, because Refresh doesn't write MarketTime and the text would
        // be a second late.
        StandardModel()->FreshTimesOnPage();
        co_await RealSeconds(1);
    }
}

/// Scrolls to the section that the player wants to see, or to a reward that waits for him.
void Store_Discount::PreScrolMove() {
    const int place = Param.As<Params>().To;
    // Cleared once it is read: this method runs from OnRefresh and from OnFinishBringIn, and a
    // request left in place would scroll the page each time.
    Param.Clear();
    const auto section = [&]() -> Rectangle* {
        if (place == 1) return DiamondPackage;
        if (place > 1) return Rectangle::Of(scroll->content->Object()->Child(place));
        return StandardModel()->MonthlyCanReceive ? MonthlyCard.Get() : nullptr;
    }();
    if (!section) return;
    // Ends a scroll that is still running, so that two don't pull at the view.
    StopRoutines("ScrollMove");
    StartRoutine(ScrollRectExtend::ShowSection(scroll, section), "ScrollMove");
}
