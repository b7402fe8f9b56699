/*
 * Runs the game together with a local server, so each offer is checked on both sides: in the
 * game's managers and pages, and in the player's stored record. A test moves the clock to a date,
 * raises the player's level where an offer needs it, and then buys through a request or through a
 * page. Many purchases are sent or tapped twice, to show that the second takes nothing. The dates
 * matter, because festivals, packs and weekends are tied to the calendar.
 */
#include <gmock/gmock.h>

#include "engine/scene/Time.h"
#include "game/config/ExpDataMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/pages/PopPage_BlueprintGiftConfirmPage.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/store/GoldExchangeDataMgr.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/store/offers/BlueprintGiftProfile.h"
#include "game/store/offers/FestivalShopAddDataMgr.h"
#include "game/store/offers/IAPFestivalGiftProfile.h"
#include "game/store/offers/PushPackManager.h"
#include "game/store/offers/PushPlaneManager.h"
#include "game/store/pages/GoldItem.h"
#include "game/store/pages/PopPage_BuyGoldPage.h"
#include "game/store/pages/PopPage_RewardBP.h"
#include "game/store/pages/PopPage_StoreGiftInfo.h"
#include "game/store/pages/Store_GiftBag.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/StatusManager.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/pages/PopPage_BuyWeapon.h"
#include "localserver/store/BoughtGoods.h"
#include "tests/game/GameWithServer.h"

// The store's changing offers, as the game and its server agree on them.

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

// In milliseconds, to be added to Time::UtcMilliseconds, whereas NewPlayerTimeLeft counts seconds.
constexpr int64_t Hour = 3'600'000;

struct OffersTest : GameWithServer {
    /// Time goes by, and the game has not asked the server yet.
    static void Sleep(const DateTime& until) {
        // The simulated clock and the game's own idea of the server's time are set to the same
        // moment. With only one of them moved, the game and the server would disagree about the
        // day.
        Time::Simulate(until.UnixMilliseconds());
        TimeManager::InstAC()->ResetServerTime(static_cast<double>(until.UnixMilliseconds()));
    }
    template <class Page>
    static auto& Open() {
        // Pages are looked up by the plain name of their class. The cast is to a reference, so a
        // page of another type throws instead of giving null.
        const Text name = ClassInfo::Of(typeid(Page))->SimpleName();
        return *dynamic_cast<Page&>(*PageMgr::GetPage(name, nullptr, false)).StandardModel();
    }
    // The record holds experience and not a level, so the least experience for that level is
    // stored. Each call also sets the diamonds to 5000, so a test must read its starting sum after
    // this and not before.
    void Reach(int level) {
        Change([level](Player& record) {
            record.Set("Exp", ExpDataMgr::Inst()->GetMinExp(level));
            record.Set("Diamond", 5000);
        });
    }
};

}  // namespace

TEST_F(OffersTest, EachDayAnotherPlaneIsOffered) {
    PushPlaneManager& offer = *PushPlaneManager::Inst();
    const auto next = [&] {
        // 25 hours pass the end of a day's offer from whatever hour the test starts at.
        GoTo(DateTime::FromUnix(Time::UtcMilliseconds() + 25 * Hour));
        offer.UpdatePushPlaneStatus();
        Wait();
        return offer.HasPushPlane() ? offer.PushPlaneCode() : "";
    };
    EXPECT_EQ(next(), "") << "there is none for beginners";
    Reach(22);
    std::vector<Text> offered;
    // Three planes take turns, so the fourth day is back at the first.
    for (int day = 0; day < 4; ++day) offered.push_back(next());
    EXPECT_THAT(offered, ElementsAre("C06", "B06", "A06", "C06"));

    // Asks for the next plane in the row while C06 is still on offer; the server keeps C06.
    Ask("FreshPushPlane", {"B06", "B", "0"});
    EXPECT_EQ(offer.PushPlaneCode(), "C06") << "the day is not over";
    const int diamonds = player.Diamond();
    // B06 is not on offer and is refused, the first C06 is sold, and the second C06 is a repeat.
    // Only one of the three requests takes its 100 diamonds.
    Ask("PurchasePushPlane", {"B06", 1, "B", ""});
    Ask("PurchasePushPlane", {"C06", 1, "C", ""});
    Ask("PurchasePushPlane", {"C06", 1, "C", ""});
    EXPECT_EQ(player.Diamond(), diamonds - 100);
    const Player record(players, "ana");
    EXPECT_TRUE(record.OwnsPlane("C06"));
    EXPECT_FALSE(record.OwnsPlane("B06"));
    EXPECT_EQ(record.Number("Blueprint", "C06", 0), 20);
    EXPECT_FALSE(offer.HasPushPlane());
    // Buying ends the offer for that day only. The row then goes on after C06 as if nothing had
    // been bought.
    EXPECT_EQ(next(), "B06");
}

TEST_F(OffersTest, ThePlaneOfTheDayIsNotInAPackAtTheSameTime) {
    Reach(22);
    PushPlaneManager& offer = *PushPlaneManager::Inst();
    std::vector<Text> offered;
    // The usual row is C06, B06, A06. On the 17th it is B06's turn, but the pack has it, so A06
    // comes instead. On the 19th the row goes on with C06, and by the 27th the pack is over and
    // B06 can come.
    for (const int day : {15, 17, 19, 27}) {  // a pack has B06 from the 16th to the 25th
        GoTo({2026, 12, day, 12});
        offer.UpdatePushPlaneStatus();
        Wait();
        offered.push_back(offer.PushPlaneCode());
    }
    EXPECT_THAT(offered, ElementsAre("C06", "A06", "C06", "B06"));
}

TEST_F(OffersTest, BlueprintsAreOfferedOnceNowAndThen) {
    const BlueprintGiftProfile& gifts = ProfileMgr::BlueprintGiftProfile();
    EXPECT_EQ(gifts.TimeLeft(), 0) << "he can't open the store yet";
    Reach(10);
    ASSERT_GT(gifts.TimeLeft(), 0);
    // A copy, because the purchase changes the profile that the reference above points to, and the
    // price and amount are still needed afterwards.
    const BlueprintGift gift = gifts.GetGiftData().at(0);
    const int diamonds = player.Diamond(),
              owned = Player(players, "ana").Number("Blueprint", gift.PlaneId, 0);
    // Both requests name the gift at place 0. The second finds it already bought, so diamonds and
    // blueprints change once.
    for (int i = 0; i < 2; ++i) Ask("PurchaseBlueprintGift", {0});
    EXPECT_EQ(player.Diamond(), diamonds - gift.Diamonds);
    EXPECT_EQ(Player(players, "ana").Number("Blueprint", gift.PlaneId, 0), owned + gift.BlueprintAmount);
    EXPECT_EQ(gifts.StatusOf(0), BlueprintGiftStatus::Purchased);

    // After 49 hours the offer is over, and nothing is on sale for a while. Another 72 hours later
    // there is a new one, whose place 0 can be bought although the old place 0 was.
    GoTo(DateTime::FromUnix(Time::UtcMilliseconds() + 49 * Hour));
    EXPECT_EQ(gifts.TimeLeft(), 0);
    GoTo(DateTime::FromUnix(Time::UtcMilliseconds() + 72 * Hour));
    EXPECT_GT(gifts.TimeLeft(), 0);
    EXPECT_EQ(gifts.StatusOf(0), BlueprintGiftStatus::CanBuy);
}

TEST_F(OffersTest, AFestivalGivesEachThingOnce) {
    const FestivalShopAddDataMgr& additions = *FestivalShopAddDataMgr::Inst();
    EXPECT_FALSE(additions.HasShopAddition());
    GoTo({2026, 12, 20, 12});
    EXPECT_EQ(additions.GetCurrentHolidayName(), "Christmas");
    int diamonds = player.Diamond();
    // Gift 1 belongs to the festival running on this date, and 102 to the one that the test
    // reaches on the 31st.
    Ask("ReceiveFestivalGiftFree", {1});
    EXPECT_GT(player.Diamond(), diamonds);
    diamonds = player.Diamond();
    for (const int id : {1, 102}) Ask("ReceiveFestivalGiftFree", {id});
    EXPECT_EQ(player.Diamond(), diamonds) << "he has had it, and the other festival comes later";

    const int addition = additions.GetShopAddition().diamondAdd.at(0);
    EXPECT_GT(addition, 0);
    // Delivers a bought product straight into the server's record, as if the payment had gone
    // through, and returns the extra diamonds it brought. BoughtGoods takes the time of purchase
    // in seconds, so the milliseconds are divided by 1000.
    const auto buy = [this](IAP::IAPType type, int place, const DateTime& time) {
        int bonus = 0;
        Change([&](Player& record) {
            const auto seconds = static_cast<double>(time.UnixMilliseconds()) / 1000;
            BoughtGoods goods(record, *IAP::IAPProductManager::Inst()->Take(type, place), seconds);
            goods.Deliver();
            bonus = goods.Bonus();
        });
        return bonus;
    };
    // The first purchase of a pack brings 60 and the addition, the second only 60. The order of
    // the two expected values is therefore part of the test.
    for (const int bonus : {addition, 0}) EXPECT_EQ(buy(IAP::IAPType::Diamond, 0, {2026, 12, 20, 12}), bonus);
    EXPECT_EQ(player.Diamond(), diamonds + 60 + addition + 60);
    EXPECT_EQ(additions.GetShopAddition().diamondAdd.at(0), 0);
    // The addition is used up for each pack separately, so the next pack still has its own.
    EXPECT_GT(additions.GetShopAddition().diamondAdd.at(1), 0);

    const IAPFestivalGiftProfile& taken = ProfileMgr::IAPFestivalGiftProfile();
    // What has been taken is kept by place, written as text: buying place 1 closes "1" and leaves
    // "0" open.
    buy(IAP::IAPType::HolidayGift, 1, {2026, 12, 20, 12});
    EXPECT_TRUE(taken.CanBuy(1, "0"));
    EXPECT_FALSE(taken.CanBuy(1, "1"));
    GoTo({2026, 12, 31, 12});
    Ask("ReceiveFestivalGiftFree", {102});
    EXPECT_FALSE(taken.CanBuy(102, IAPFestivalGiftProfile::FreeGift));
    EXPECT_TRUE(taken.CanBuy(102, "1")) << "the last festival's gifts don't count for this one";
}

TEST_F(OffersTest, ANewcomerIsOneForSevenDays) {
    const PushPackManager& pack = *PushPackManager::Inst();
    EXPECT_NEAR(pack.NewPlayerTimeLeft(), 7 * 86400, 60);
    // 167 hours are one hour less than seven days, so 3600 seconds are left. The margin of 60
    // allows for the time the test itself takes.
    GoTo(DateTime::FromUnix(Time::UtcMilliseconds() + 167 * Hour));
    EXPECT_NEAR(pack.NewPlayerTimeLeft(), 3600, 60);
    GoTo(DateTime::FromUnix(Time::UtcMilliseconds() + Hour));
    EXPECT_EQ(pack.NewPlayerTimeLeft(), 0);
}

TEST_F(OffersTest, TheTabSellsWhatIsOnOffer) {
    GoTo({2026, 12, 20, 12});
    Reach(22);
    auto* page = PageMgr::ShowPopPage<Store_GiftBag>(0);
    Wait();
    Store_GiftBagModel& tab = *page->StandardModel();
    EXPECT_TRUE(tab.FestivalGiftOpen && tab.FestivalPushPlaneOpen && tab.PushPlaneOpen &&
                tab.BlueprintGiftOpen);
    EXPECT_FALSE(tab.TeamGiftOpen || tab.NewPlayerGiftOpen);
    EXPECT_EQ(tab.SupplyBoxItemList.Count(), 3);
    EXPECT_EQ(tab.FestivalGiftItemList.Count(), 3);

    EXPECT_TRUE(tab.FreeFestivalGiftCanBuy);
    tab.OnTapFreeFestivalGift();
    Wait();
    EXPECT_FALSE(tab.FreeFestivalGiftCanBuy);

    // Read again here, since the free gift may have changed the sum.
    int diamonds = player.Diamond();
    tab.PushPlaneItemList.GetItem(0)->Click();
    auto* content =
        dynamic_cast<PopPage_StoreGiftInfo*>(PageMgr::GetPage("PopPage_StoreGiftInfo", nullptr, false));
    ASSERT_TRUE(content);
    // The second tap comes before the reply has been waited for, so the page itself has to hold it
    // back.
    for (int tap = 0; tap < 2; ++tap) content->StandardModel()->OnTapPurchase();
    Wait();
    EXPECT_EQ(player.Diamond(), diamonds - 100);
    EXPECT_TRUE(PlaneRecordMgr::Inst()->IsPlaneOwned("C06"));
    EXPECT_FALSE(tab.PushPlaneOpen);

    diamonds = player.Diamond();
    BlueprintGiftItem& blueprints = *tab.BlueprintGiftItemList.GetItem(0);
    // Read before the purchase, while the card still shows the gift as one to be bought.
    const int price = blueprints.Price->Cost().costValue;
    blueprints.Click();
    dynamic_cast<PopPage_BlueprintGiftConfirmPage&>(
        *PageMgr::GetPage("PopPage_BlueprintGiftConfirmPage", nullptr, false))
        .StandardModel()
        ->OnTapPurchase();
    Wait();
    EXPECT_EQ(player.Diamond(), diamonds - price);
    EXPECT_EQ(blueprints.CanBuy, BlueprintGiftItem::Purchased);
    const auto* bought =
        dynamic_cast<PopPage_RewardBP*>(PageMgr::GetPage("PopPage_RewardBP", nullptr, false));
    ASSERT_TRUE(bought && bought->Shown());
    EXPECT_EQ(bought->Blueprint.GetItem(0)->Amount, blueprints.ItemAmount);

    GoTo({2026, 12, 28, 12});
    // The open tab does not have to be built again: this call alone closes the sections whose time
    // is over.
    tab.FreshTimesOnPage();
    EXPECT_FALSE(tab.FestivalGiftOpen || tab.FestivalPushPlaneOpen);
}

TEST_F(OffersTest, WhatHasEndedWhileAPageAskedIsNotSold) {
    GoTo({2026, 12, 26, 12});
    Reach(22);
    Store_GiftBagModel& tab = *PageMgr::ShowPopPage<Store_GiftBag>(0)->StandardModel();
    Wait();
    // The sum and the number of planes are compared only at the very end, so they cover all three
    // purchases below: a plane, a pack of gold and blueprints. Each page is opened while its offer
    // runs and confirmed after it has changed.
    const int diamonds = player.Diamond();
    const size_t planes = PlaneRecordMgr::Inst()->GetOwnedPlanes().size();
    const Text plane = PushPlaneManager::Inst()->PushPlaneCode();
    tab.PushPlaneItemList.GetItem(0)->Click();
    Wait();
    GoTo({2026, 12, 27, 13});
    tab.FreshTimesOnPage();
    Wait();
    EXPECT_NE(PushPlaneManager::Inst()->PushPlaneCode(), plane) << "which the card now shows";
    // The page was opened for yesterday's plane while the card behind it has moved on. Selling
    // either plane would be wrong: the one is over, and the player never agreed to the other.
    Open<PopPage_StoreGiftInfo>().OnTapPurchase();
    Wait();

    const auto gold = Make<GoldItem>();
    const auto& [id, pack] = *GoldExchangeDataMgr::Inst()->GetExchangeData().begin();
    // Put up with the festival's extra gold, which the player sees on the page when he decides.
    gold->SetUp(id, pack, FestivalShopAddDataMgr::Inst()->GetShopAddition().goldAdd.at(0));
    EXPECT_GT(gold->AddCount, 0);
    gold->Click();
    Wait();
    // The game has had no news from the server since the page opened, so it has to refuse the tap
    // by the clock alone.
    Sleep({2026, 12, 27, 23, 59});
    Open<PopPage_BuyGoldPage>().OnTapCenterBtn();
    Wait();

    tab.Refresh();
    tab.BlueprintGiftItemList.GetItem(0)->Click();
    Wait();
    // By now there is a new set of blueprints with a gift at the same place. The page must not buy
    // that one in place of the gift it shows.
    GoTo({2027, 1, 1, 12});
    ASSERT_GT(ProfileMgr::BlueprintGiftProfile().TimeLeft(), 0) << "for other planes";
    Open<PopPage_BlueprintGiftConfirmPage>().OnTapPurchase();
    Wait();
    EXPECT_EQ(player.Diamond(), diamonds);
    EXPECT_EQ(PlaneRecordMgr::Inst()->GetOwnedPlanes().size(), planes);
}

TEST_F(OffersTest, TheWeekendsPriceEndsWithTheWeekend) {
    SceneObject::Create("status")->Add<StatusManager>();
    GoTo({2027, 3, 6, 12});  // a Saturday
    Change([](Player& record) { record.Set("Gold", 1000); });
    const Text weapon = WeaponDiscountRecordMgr::Inst()->GetDiscountMissile()->weaponCode;
    // The weekend price is worked out here, while the clock stands on Saturday, and kept for the
    // sums below.
    const WeaponPrice usual = *WeaponPriceMgr::Inst()->GetWeaponPrice(weapon), weekend = usual.Now();
    auto& page = *PageMgr::ShowPopPage<PopPage_BuyWeapon>(weapon);
    Wait();
    page.OnTapPurchase();
    Wait();
    EXPECT_EQ(player.Gold(), 1000 - weekend.cost.costValue);
    // Half a minute before midnight on Sunday the game already counts the weekend as over.
    Sleep({2027, 3, 7, 23, 59, 30});
    // The page still shows the weekend's price, so this tap only brings the new price onto the
    // page. The next tap agrees to it and pays.
    page.OnTapPurchase();
    EXPECT_EQ(player.Gold(), 1000 - weekend.cost.costValue) << "he has read another price";
    EXPECT_EQ(page.CostVal, usual.cost.costValue);
    page.OnTapPurchase();
    // The stored record is read below, so what the game has sent must be dealt with first.
    Server::Inst()->Flush();
    Wait();
    EXPECT_EQ(player.Gold(), 1000 - weekend.cost.costValue - usual.cost.costValue);
    EXPECT_EQ(Player(players, "ana").Weapons(weapon), weekend.amount + usual.amount);
}
