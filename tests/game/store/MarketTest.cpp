/*
 * Drives the store's records and pop-up pages with no server behind them. A test puts an offer
 * straight into the record manager, taps the item, works the model of the page that opens, and
 * then checks the diamonds, the requests sent and what is still shown. As no reply comes, the test
 * plays the server's part by loading the next record and broadcasting its message. The market
 * takes its diamonds at the tap, before any answer.
 */
#include <gmock/gmock.h>

#include "engine/data/Format.h"
#include "game/common/LanguageManager.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/MarketRecordMgr.h"
#include "game/store/VipProfile.h"
#include "game/store/pages/GoldItem.h"
#include "game/store/pages/MarketItem.h"
#include "game/store/pages/PopPage_BuyGoldPage.h"
#include "game/store/pages/PopPage_BuyVip.h"
#include "game/store/pages/PopPage_MarketBluePrintConfirmPage.h"
#include "game/store/pages/PopPage_MarketConfirmPage.h"
#include "game/store/pages/PopPage_MarketEquipConfirmPage.h"
#include "game/store/pages/PopPage_VipInfo.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/hangar/SmallHangar.h"

// What the store sells for gold and diamonds: the market, packs of gold, and memberships.

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// In seconds, like the end of a membership. ResetServerTime takes milliseconds, hence the factor
// of 1000 wherever the clock is set.
constexpr double Now = 2'000'000;

/// A player with 100 diamonds, for whom nobody answers.
struct MarketTest : PageFixture {
    MarketTest() {
        AddSmallHangar();
        UserProfile::Inst()->id = 77;
        UserProfile::Inst()->SetDiamond(100);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
        TimeManager::InstAC()->ResetServerTime(Now * 1000);
        // Dates the market at the present moment, so its offers can be bought until
        // MarketRecordMgr::Sustain seconds have passed.
        UserProfile::Inst()->MarketCurID = TimeManager::InstAC()->ServerTimeZoomNow();
        Wait();
        // Drops what the set-up itself has asked for, so that ElementsAre in a test sees only the
        // requests of that test.
        requests.Take();
    }

    /// The market has this offer, which costs 20 diamonds at first.
    static void Offer(const char* key, int stock, int bought = 0) {
        // Replaces the whole list, so an earlier offer with another key is gone afterwards. The
        // doubled braces are literal ones for Format.
        MarketRecordMgr::Inst()->ParseRecMarketItem(Format(
            R"({{"{0}": {{"stock": {1}, "amout": 5, "costType": "diamond", "cost": 20, "rec": {2}}}}})", key,
            stock, bought));
        // A page that is already open follows this message and takes over the new price and stock
        // without another tap.
        Messenger::Broadcast(MessengerName::MSG_MarketFresh);
    }
    // Taps the first offer, so the list must not be empty. The item is returned for its price and
    // sold text; the page, if one opens, is found with Shown.
    Ref<MarketItem> Tap() {
        const auto item = Make<MarketItem>();
        item->SetUp(MarketRecordMgr::Inst()->getRecItemList().at(0));
        item->Click();
        Wait();
        return item;
    }
    static int Diamonds() { return UserProfile::Inst()->Diamond(); }
};

}  // namespace

TEST_F(MarketTest, OffersAreReadUntilAMistake) {
    MarketRecordMgr& market = *MarketRecordMgr::Inst();
    // The stock may be text, and the class may be a name or a number, 5 being Missile. The entry
    // M7 stops the reading, which keeps the two entries before it and leaves out P-P1.
    const char* offers = R"({"Cannon-C6": {"stock": "3", "rec": 3},
        "5-M6": {"stock": 3, "amout": 40, "costType": "diamond", "cost": 10, "rec": 2}, "M7": {}, "P-P1": {}})";
    EXPECT_THROW(market.ParseRecMarketItem(offers), Error);
    ASSERT_EQ(market.getRecItemList().size(), 2u);
    EXPECT_TRUE(market.GetMarketRecItem(SupplyBox_Market_Class::Cannon, "C6")->OverSale());
    const MarketRecItem& missile = *market.GetMarketRecItem("5-M6");
    EXPECT_EQ(missile.mainClass, SupplyBox_Market_Class::Missile);
    // The price grows with the number bought: 10 * (2 + 1) = 30.
    EXPECT_EQ(missile.NextPrice(), (Cost{CostType::diamond, 30}));
    market.ParseRecMarketItem("");
    EXPECT_THAT(market.getRecItemList(), IsEmpty());
}

TEST_F(MarketTest, EachPurchaseCostsMoreUntilNothingIsLeft) {
    Offer("Missile-M6", 2);
    EXPECT_EQ(Tap()->Price->CostValue, "20");
    auto* page = Shown<PopPage_MarketConfirmPage>();
    ASSERT_TRUE(page);
    page->StandardModel()->OnTapPurchase();
    EXPECT_EQ(Diamonds(), 80);
    EXPECT_THAT(requests.Take(), ElementsAre("* MarketPurchase Missile-M6"));
    Wait();
    // The server's answer, played by hand: one of two is bought, so the next one costs 20 * (1 +
    // 1) = 40.
    Offer("Missile-M6", 2, 1);
    EXPECT_EQ(page->StandardModel()->Price->CostValue, "40");

    // The first tap leaves 80 - 40 = 40, which would pay for another at the same price. So it is
    // not a lack of diamonds that stops the second tap.
    page->StandardModel()->OnTapPurchase();
    page->StandardModel()->OnTapPurchase();  // a tap while the page closes
    EXPECT_EQ(Diamonds(), 40);
    EXPECT_THAT(requests.Take(), ElementsAre("* MarketPurchase Missile-M6"));
    Wait();
    EXPECT_FALSE(page->Shown());
    Offer("Missile-M6", 2, 2);
    const auto sold = Tap();
    EXPECT_EQ(sold->SoldStr, LanguageManager::GetValue("SoldOut"));
    EXPECT_FALSE(sold->Price->CostActive);
    EXPECT_FALSE(page->Shown());
}

TEST_F(MarketTest, WhatHasLeftTheMarketIsNotPaid) {
    Offer("P-P1", 3);
    Tap();
    auto* page = Shown<PopPage_MarketConfirmPage>();
    // P-P1 is no longer in the list while its page is still open, so the tap has to close the page
    // instead of paying.
    Offer("P-P2", 3);
    page->StandardModel()->OnTapPurchase();
    Wait();
    EXPECT_FALSE(page->Shown());

    Tap();
    // This time the offer is still in the list and only its time is over. The page has to look at
    // the clock as well as at the list.
    TimeManager::InstAC()->ResetServerTime((Now + MarketRecordMgr::Sustain) * 1000);
    page->StandardModel()->OnTapPurchase();
    EXPECT_EQ(Diamonds(), 100) << "nobody has asked for the new day's offers yet";
    EXPECT_THAT(requests.Take(), IsEmpty());
}

TEST_F(MarketTest, EquipmentIsShownOnceItIsBought) {
    Offer("E-E_2", 2);
    Tap();
    auto* page = Shown<PopPage_MarketEquipConfirmPage>();
    ASSERT_TRUE(page);
    const auto& model = *page->StandardModel();
    // An old code must not be taken for the result of this purchase, so the page goes on offering
    // to buy.
    UserProfile::Inst()->MarketPurchaseEquip = "A_1_0_1_0";  // an earlier purchase
    Offer("E-E_2", 2);
    EXPECT_TRUE(model.IsBuy);
    page->StandardModel()->OnTapPurchase();
    EXPECT_THAT(requests.Take(), ElementsAre("* MarketPurchase E-E_2"));
    EXPECT_TRUE(model.IsBuy);

    // The reply is played in this order: spare slots, bought code, success message, fresh offer.
    // After that the page offers recycling, with 2 - 1 = 1 left in stock.
    EquipRecordMgr::Inst()->LoadSpareSlotRecord(R"(["E_2_0_1_0", "E_2_0_1_0"])");
    UserProfile::Inst()->MarketPurchaseEquip = "E_2_0_1_0";
    Messenger::Broadcast(MessengerName::MSG_MarketPurchaseSuccess);
    Offer("E-E_2", 2, 1);
    EXPECT_FALSE(model.IsBuy);
    EXPECT_EQ(model.LeftStock, 1);
    page->StandardModel()->OnTapRecycle();
    // An equal piece is still in the spare slots, so looking the code up again would find it. The
    // page has to know that it has already recycled.
    page->StandardModel()->OnTapRecycle();
    EXPECT_THAT(requests.Take(), ElementsAre("* ReclaimEquipment E_2_0_1_0")) << "he keeps its twin";
}

TEST_F(MarketTest, BlueprintsThatNobodyNeedsAreNotSold) {
    Offer("CAD-C01", 1);
    Tap();
    auto* page = Shown<PopPage_MarketBluePrintConfirmPage>();
    ASSERT_TRUE(page);
    // The plane reaches the highest level while the page is open, so a check at the first tap is
    // not enough and the purchase has to look again.
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"C01": 10})");
    page->StandardModel()->OnTapPurchase();
    EXPECT_EQ(Diamonds(), 100);
    // Closes the page by hand, so that the checks below prove that no tap opens it again.
    PageMgr::HideAllPopPage();
    Wait();
    // He is at the highest level, can keep no more, or has enough for the highest level.
    for (const auto& [level, owned] : {std::pair(10, 0), std::pair(1, 30), std::pair(9, 68)}) {
        PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(Format(R"({{"C01": {0}}})", level));
        BlueprintRecordMgr::Inst()->LoadRecord(Format(R"({{"C01": {0}}})", owned));
        EXPECT_EQ(Tap()->SoldStr, LanguageManager::GetValue("BlueprintsNotNeeded")) << level;
        EXPECT_FALSE(page->Shown()) << level;
    }
}

TEST_F(MarketTest, GoldIsPaidOnceAndOnlyWithEnoughDiamonds) {
    const auto item = Make<GoldItem>();
    item->SetUp("1", {.gold = 3000, .diamond = 60});
    // The first round leaves 100 - 60 = 40, and in the second 40 is less than 60. The page opens
    // both times, so it is its button that refuses.
    for (const int left : {40, 40}) {  // the second time he has too few
        item->Click();
        auto* page = Shown<PopPage_BuyGoldPage>();
        ASSERT_TRUE(page);
        EXPECT_EQ(page->StandardModel()->Amount, 3000);
        page->StandardModel()->OnTapCenterBtn();
        page->StandardModel()->OnTapCenterBtn();
        Wait();
        EXPECT_EQ(Diamonds(), left);
        EXPECT_FALSE(page->Shown());
    }
    EXPECT_THAT(requests.Take(), ElementsAre(testing::StartsWith("* GoldExchange 1")));
}

TEST_F(MarketTest, AMembershipLastsUntilItsEnd) {
    VipProfile& vip = ProfileMgr::VipProfile();
    // The end is two seconds after Now. After one Wait the membership still holds; three more pass
    // the end, and both pages notice it without a new profile being loaded.
    vip.LoadProfile(Now + 2);
    auto* page = PageMgr::ShowPopPage<PopPage_BuyVip>(2);
    auto* info = PageMgr::ShowPopPage<PopPage_VipInfo>();
    EXPECT_EQ(page->Day, "7 days");
    EXPECT_TRUE(page->InEffect && vip.IsVip());
    Wait();
    EXPECT_TRUE(info->Shown());
    for (int second = 0; second < 3; ++second) Wait();
    EXPECT_FALSE(page->InEffect || vip.IsVip() || info->Shown());

    // Exactly enough for one membership, so the first tap brings the diamonds to 0 and the second
    // has nothing to pay with.
    UserProfile::Inst()->SetDiamond(page->CostVal);
    page->OnTapBuy();
    page->OnTapBuy();
    EXPECT_EQ(Diamonds(), 0);
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchaseVip 2"));
    EXPECT_FALSE(vip.PurchaseVip(99));
    EXPECT_THAT(requests.Take(), IsEmpty());
}
