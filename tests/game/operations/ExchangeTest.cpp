/*
 * Runs the exchanges against a game with its server: a test changes the player's record, moves the
 * clock, works the client's pages and compares what the player owns before and after. Many steps
 * are done twice, once through a page or profile and once as a direct request through Ask, so that
 * the server's own refusals are tested and not only the client's. Tips are caught by a Lua hook,
 * as they are the only sign of some refusals. Prices, limits and dates come from the configuration
 * tables where possible, so the tests hold for other values too.
 */
#include <gtest/gtest.h>

#include "engine/data/Texts.h"
#include "engine/script/LuaEnvironment.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/display/RewardKey.h"
#include "game/operations/FestivalExchangeCfgData.h"
#include "game/operations/FundationCfgData.h"
#include "game/operations/GiftCodeExchangeCfgData.h"
#include "game/operations/MiscResProfile.h"
#include "game/operations/OAProfile.h"
#include "game/operations/pages/Activity_FestivalExchange.h"
#include "game/operations/pages/Activity_Fundation.h"
#include "game/operations/pages/Activity_GiftCode.h"
#include "game/operations/pages/OA_Activity.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/social/AvatarProfile.h"
#include "game/store/iap/IAPProductManager.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "localserver/store/BoughtGoods.h"
#include "tests/game/GameWithServer.h"

// What players get for goods, for money and for codes.

using namespace engine;

namespace {

struct ExchangeTest : GameWithServer {
    const Ref<LuaEnvironment> lua = Make<LuaEnvironment>();

    ExchangeTest() {
        // The filter accepts all classes, and it must be set before the script runs, since the
        // script hooks a class by its name.
        lua->Expose([](const ClassInfo&) { return true; });
        lua->Run(R"(toast = ''
            hotfix(TipsMar, 'Create', function(text) toast = text end)
            function takeToast() local last = toast; toast = ''; return last end)");
    }
    // Reading a tip also clears it, so an empty text means that none has come since the last call.
    Text Toast() { return lua->Global<Text()>("takeToast")(); }

    /// Until pages have come and gone.
    void SeePage() {
        // 50 steps of 0.02 make one second of frames.
        for (int i = 0; i < 50; ++i) engine.Step(0.02f);
        Wait();
    }
    template <class Tab>
    Tab& Open(ActivityType type) {
        PageMgr::ShowPopPage("PopPage_OA", {{"activeIndex", 1}});
        SeePage();
        const auto& list = dynamic_cast<OA_Activity&>(*PageMgr::GetPage("PopPage_OA")->CurrentShownTabPage());
        // If no button has the type, nothing is clicked and the page shown before stays. The cast
        // below then throws, unless that page happens to be the one wanted.
        for (int i = 0; i < list.BtnList.Count(); ++i)
            if (list.BtnList.GetItem(i)->actType == type) list.BtnList.GetItem(i)->ClickItem();
        Wait();
        return dynamic_cast<Tab&>(*list.CurrentShownTabPage());
    }
    void SetFireworks(int amount) {
        // Written to the player's record, while Fireworks reads the client's profile. A check that
        // compares the two also shows that the change has reached the client.
        Change([=](Player& record) { record.Set("MiscRes", "_R-Firework", amount); });
    }
    static int Fireworks() { return MiscResProfile::Inst()->GetResAmount("_R-Firework"); }
    void SetLevel(int level) {
        // There is no level to set. It follows from the experience, so the least amount for that
        // level is written.
        Change([=](Player& record) { record.Set("Exp", ExpDataMgr::Inst()->GetMinExp(level)); });
    }
    void Buy(int diamondPack) {
        Change([=](Player& record) {
            // The goods are delivered straight into the record with the server's current time,
            // without a shop page or a payment. That time matters to the level fund, which counts
            // purchases by date.
            const auto* product = IAP::IAPProductManager::Inst()->Take(IAP::IAPType::Diamond, diamondPack);
            BoughtGoods(record, *product, TimeManager::InstAC()->ServerTimestamp()).Deliver();
        });
    }
};

}  // namespace

TEST_F(ExchangeTest, FireworksBecomePresents) {
    const auto& festivals = CfgDataCollection::GetFestivalExchangeCfgData().GetAllPeriod();
    const FestivalExchangePeriod &first = festivals.at(0), &second = festivals.at(1);
    const auto gold = std::ranges::find_if(first.voucherList, [](const FestivalExchangeVoucher& voucher) {
        return voucher.toRes.Str().starts_with("R-JB");
    });
    ASSERT_NE(gold, first.voucherList.end());
    // Both are read from the first festival. The second is expected to have the same voucher at
    // the same price, as the sums at the end use these values for it.
    const int price = gold->fromRes.at(0).Amount, most = gold->maxExchangeTimes;
    const auto ask = [&](const FestivalExchangePeriod& festival) {
        Ask("FestivalExchange", {festival.id, gold->voucherId});
    };
    GoTo(first.startTime.AddHours(1));
    // Enough for all exchanges, with one firework too few for another. With a price of 10 and at
    // most 3 exchanges it is 39, and 9 are left.
    SetFireworks(price * (most + 1) - 1);
    const int before = player.Gold();
    auto& page = Open<Activity_FestivalExchange>(ActivityType::FestivalExchange);
    // The rows stand in the order of the voucher list, so the voucher's index is also the row's.
    ActivityTargetModel& row = *page.TargetList.GetItem(static_cast<int>(gold - first.voucherList.begin()));
    for (int i = 0; i < most; ++i) {
        EXPECT_EQ(row.State, 1);
        row.ClickItem();
        SeePage();
        // An exchange passes two pages: the question is confirmed, and the page with the present
        // must be hidden before the next round.
        dynamic_cast<UGUIDialogPage&>(*PageMgr::GetPage("ConfirmPage")).OnTapRightBtn();
        SeePage();
        PageMgr::GetPage("PopPage_ChestBalance")->Hide();
        SeePage();
    }
    const int paid = player.Gold() - before;
    EXPECT_GT(paid, 0);
    EXPECT_EQ(Fireworks(), price - 1);
    EXPECT_EQ(row.State, 2) << "he has had all of them";
    // Now he could pay once more, so only the limit can stop the direct request. Unchanged
    // fireworks show that the server keeps the limit.
    SetFireworks(price);
    ask(first);
    EXPECT_EQ(Fireworks(), price);

    GoTo(first.endTime.AddSeconds(1));
    ask(first);
    EXPECT_EQ(Fireworks(), price) << "it is over";
    // The same voucher id is asked for in another festival. One firework too few changes nothing,
    // the full price is accepted, so exchanges are counted per festival.
    GoTo(second.startTime.AddHours(1));
    SetFireworks(price - 1);
    ask(second);
    EXPECT_EQ(Fireworks(), price - 1) << "he has too few";
    SetFireworks(price);
    ask(second);
    EXPECT_EQ(Fireworks(), 0) << "another festival begins anew";
    // The first festival paid the same amount "most" times, so paid / most is the gold of the one
    // exchange in the second.
    EXPECT_EQ(player.Gold(), before + paid + paid / most);
}

TEST_F(ExchangeTest, EachFestivalHasAPortrait) {
    const auto& festival = CfgDataCollection::GetFestivalExchangeCfgData().GetAllPeriod().at(0);
    const auto portrait = std::ranges::find_if(
        festival.voucherList,
        [](const FestivalExchangeVoucher& voucher) { return voucher.toRes.Str().starts_with("AV-"); });
    ASSERT_NE(portrait, festival.voucherList.end());
    GoTo(festival.startTime.AddHours(1));
    SetFireworks(portrait->fromRes.at(0).Amount);
    auto& page = Open<Activity_FestivalExchange>(ActivityType::FestivalExchange);
    // Opens the question, moves the clock while it is open, and only then confirms. The result
    // tells whether the portrait is owned afterwards.
    const auto exchangeAt = [&](const DateTime& time) {
        page.TargetList.GetItem(static_cast<int>(portrait - festival.voucherList.begin()))->ClickItem();
        SeePage();
        GoTo(time);
        dynamic_cast<UGUIDialogPage&>(*PageMgr::GetPage("ConfirmPage")).OnTapRightBtn();
        SeePage();
        // The part before the colon is the reward's key, and its choice is the portrait's id.
        return ProfileMgr::AvatarProfile().IsOwn(RewardKey(Split(portrait->toRes, ':').front()).choice);
    };
    const int fireworks = Fireworks();
    const DateTime next = CfgDataCollection::GetFestivalExchangeCfgData().GetAllPeriod().at(1).startTime;
    EXPECT_FALSE(exchangeAt(next.AddHours(1)));
    EXPECT_EQ(Fireworks(), fireworks) << "the next festival has another portrait";
    // Back in the first festival, the same steps with an hour's delay succeed, so it was the
    // change of festival that stopped the first attempt and not the delay.
    GoTo(festival.startTime.AddHours(2));
    EXPECT_TRUE(exchangeAt(festival.startTime.AddHours(3)));
}

TEST_F(ExchangeTest, TheLevelFundPaysWhoHasBoughtEnough) {
    const FundationCfgData& table = CfgDataCollection::GetFundationCfgData();
    FundationProfile& fund = ProfileMgr::FundationProfile();
    const DateTime start(2027, 3, 1, 12);
    // Claims through the client's profile and then by a direct request. A result of 0 therefore
    // means that the server has refused too, whatever the client checks.
    const auto claim = [&](int task) {
        const int before = player.Diamond();
        fund.ReceiveReward(task);
        Wait();
        Ask("ReceiveFundationRwd", {task});
        return player.Diamond() - before;
    };
    GoTo(start);
    SetLevel(table.FirstLevel() - 1);
    EXPECT_FALSE(fund.IsOpen());
    SetLevel(table.FirstLevel());
    ASSERT_TRUE(fund.IsOpen());
    // The first task asks for the level that opens the fund, so it can be claimed as soon as
    // enough is bought.
    EXPECT_EQ(table.GetTask(0)->targetAmount, table.FirstLevel());
    auto& page = Open<Activity_Fundation>(ActivityType::Fundation);
    page.TargetList.GetItem(0)->ClickItem();
    EXPECT_EQ(Toast(), "LevelUpFundTip1");
    EXPECT_EQ(claim(0), 0) << "he has bought nothing";

    // One pack of 4.99 is too little, two make 9.98 and are enough, so the target lies between
    // them.
    Buy(1);
    EXPECT_FALSE(page.HasPaid);
    Buy(1);
    EXPECT_TRUE(page.HasPaid) << "two packs for 4.99 are enough";
    EXPECT_GT(claim(0), 0);
    EXPECT_EQ(claim(0), 0);
    // He has paid but hasn't reached the second task's target, which gives another tip than not
    // having paid.
    page.TargetList.GetItem(1)->ClickItem();
    EXPECT_EQ(Toast(), "LevelUpFundTip2");

    // Who has bought enough keeps the fund far beyond the days of sale, and can still claim.
    GoTo(start.AddDays(200));
    SetLevel(ExpDataMgr::Inst()->MaxLevel());
    // He has had many medals, and has lost most of them.
    Change([](Player& record) { record.Set("MedalRecord", "cur", Json::Object{{"T", 50}, {"max", 5000}}); });
    // Starts at 1 because task 0 was paid above. Each of the others must pay, so 50 medals now are
    // no obstacle when the best was 5000.
    for (int task = 1; task < std::ssize(table.GetTaskList()); ++task)
        EXPECT_GT(claim(task), 0) << "task " << task;
    EXPECT_FALSE(fund.IsOpen()) << "there is nothing left in it";
}

TEST_F(ExchangeTest, TheLevelFundIsForSaleForSomeDays) {
    GoTo({2027, 3, 1, 12});
    SetLevel(30);
    const FundationProfile& fund = ProfileMgr::FundationProfile();
    // Counted from midnight of the day on which the level was reached, not from noon. If the table
    // gave seven days, this would be 8 March, and the fund would stay open until that day ends.
    const DateTime lastDay =
        DateTime(2027, 3, 1).AddSeconds(CfgDataCollection::GetFundationCfgData().GetSustain());
    GoTo(lastDay.AddHours(23.9));
    EXPECT_TRUE(fund.IsOpen()) << "the page names the day";
    Buy(1);
    EXPECT_GT(fund.GetCurrentRechargeAmount(), 0);
    GoTo(lastDay.AddDays(1));
    // Bought after the end, this no longer helps to reach the target.
    Buy(5);
    EXPECT_FALSE(fund.IsOpen());
    EXPECT_FALSE(fund.AchieveRechargeTarget());
}

TEST_F(ExchangeTest, ACodeBringsItsPresentOnce) {
    GoTo({2027, 1, 10, 12});
    auto& page = Open<Activity_GiftCode>(ActivityType::GiftCode);
    // Gives the tip that follows, which is the error's number, or an empty text if the code was
    // accepted.
    const auto type = [&](const Text& code) {
        page.Code = code;
        page.OnTapExchange();
        Wait();
        return Toast();
    };
    const int diamonds = player.Diamond();
    EXPECT_EQ(type(" "), "-32059");
    // Spaces around the code and its case don't matter, so the other spellings below count as the
    // same code and are refused as used.
    EXPECT_EQ(type(" tailwind27 "), "");
    EXPECT_GT(player.Diamond(), diamonds);
    const int rich = player.Diamond();
    for (const char* again : {"TAILWIND27", "TailWind27"}) EXPECT_EQ(type(again), "-32061");
    // This code is real but too early: the same one is accepted in February.
    EXPECT_EQ(type("BARRELROLL27"), "-32062");

    // Wrong codes, none of them held up, although four refusals of other kinds came just before.
    for (int guess = 0; guess < 5; ++guess) EXPECT_EQ(type("TAILWIND" + std::to_string(guess)), "-32060");
    GoTo({2027, 2, 1, 12});
    // The guesses from January are forgotten by now. Five new ones are answered as usual, and the
    // sixth attempt is refused even with a right code.
    for (int guess = 0; guess < 5; ++guess) EXPECT_EQ(type("?" + std::to_string(guess)), "-32060");
    EXPECT_EQ(type("BARRELROLL27"), "-34109") << "who guesses has to wait";
    EXPECT_EQ(player.Diamond(), rich);
    // Eleven seconds later the wait is over, and the refused attempt hasn't used up the code.
    GoTo({2027, 2, 1, 12, 11});
    EXPECT_EQ(type("BARRELROLL27"), "");
    EXPECT_GT(player.Diamond(), rich);
}
