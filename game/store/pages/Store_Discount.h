#pragma once

#include "engine/ui/ScrollView.h"
#include "game/common/GrowingPause.h"
#include "game/store/pages/DiamondItem.h"
#include "game/store/pages/GoldItem.h"
#include "game/store/pages/MarketItem.h"
#include "game/ui/pages/AbstractMode.h"

/// The store's first tab: the monthly card, packs of diamonds and gold, the market, and the way to free
/// diamonds.
class Store_DiscountModel : public AbstractMode {
public:
    UIBinding::BoolProperty MonthlyCanReceive;
    UIBinding::BoolProperty MonthlyIsTaken;  // for today
    UIBinding::Property<engine::Text> MonthlyPrice;
    UIBinding::Property<engine::Text> MonthlyLeftDays;
    UIBinding::Property<engine::Text> MonthlyTip;
    UIBinding::Property<engine::Text> MonthlyTitle;
    UIBinding::Collection<DiamondItem> DiamondItemList;
    UIBinding::Collection<GoldItem> GoldItemList;
    UIBinding::Collection<MarketItem> MarketItemList;
    /// How long these offers of the market stay.
    UIBinding::Property<engine::Text> MarketTime;
    /// Whether the game offers diamonds for adverts at all.
    UIBinding::BoolProperty HasFreeDiamonds;
    /// Whether an advert is ready.
    UIBinding::BoolProperty FreeVisible;

    void OnCreated() override;
    void Refresh();
    void MarketReFresh();
    void FreshTimesOnPage();
    void RefreshAds();
    void ClickMonthly();
    void ClickFree();

private:
    void SetMonthly();
    void RefreshGoldPackage();
    void RefreshDiamondPackage();

    /// When these offers came, on the clock of TimeManager::ServerTimeZoomNow.
    double MerketLastFreshSeconds = 0;
    GrowingPause _pauseOfMarket;
    engine::Text _festival;  // whose additions the packs show
};

class Store_Discount : public PageWith<Store_DiscountModel> {
public:
    struct Params {
        /// The section that is scrolled into view: 1 for the diamonds, otherwise its place in the list.
        int To = 0;
    };

    engine::Ref<engine::ScrollView> scroll;
    engine::Ref<engine::Rectangle> MonthlyCard;
    engine::Ref<engine::Rectangle> DiamondPackage;

protected:
    void OnRefresh() override;
    void OnBringIn() override;
    void OnFinishBringIn() override { PreScrolMove(); }
    void OnDismiss() override;

private:
    engine::Routine CountDown();
    void PreScrolMove();
};
