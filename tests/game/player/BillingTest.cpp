/*
 * Buys products through the game's purchase manager and compares what the client shows with the
 * record that the server has saved. The usual path is Buy(): it starts a purchase, waits, agrees
 * to one dialog after the other and returns the toasts, which a Lua hook has caught. Logging in
 * opens the store again, which is how purchases that were left halfway reach their buyer. Where
 * the client would be in the way, tests ask the shop directly or send its receipts to the game
 * server themselves.
 */
#include <gmock/gmock.h>

#include "engine/script/LuaEnvironment.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/GameEtcProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/store/FirstPurchaseGift.h"
#include "game/store/MonthlyCardProfile.h"
#include "game/store/iap/IAPChestDataProfile.h"
#include "game/store/iap/IAPManager.h"
#include "game/store/pages/PurchasePage.h"
#include "localserver/platform/TestShop.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/GameWithServer.h"

// Purchases for real money, from the tap to the goods: the game, the test shop and the game server.

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct BillingTest : GameWithServer {
    // Works on the players' folder, so a test can ask for purchases without the client and its
    // dialogs.
    const TestShop shop{players};
    Ref<LuaEnvironment> lua = Make<LuaEnvironment>();

    BillingTest() {
        // Scripts may use any class, which lets the hook below reach TipsMar.
        lua->Expose([](const ClassInfo&) { return true; });
        // Toasts are collected instead of shown. takeToasts() swaps the table for an empty one, so
        // each call returns only what has come since the last.
        lua->Run(R"(toasts = {}
            hotfix(TipsMar, 'Create', function(text) table.insert(toasts, text) end)
            function takeToasts() local all = toasts; toasts = {}; return all end)");
        LogIn("ana");
    }

    void LogIn(const char* userId) {
        // The user has to be set before the login that is sent for him, and the store is opened
        // last, so that purchases left over are delivered to the player who is now logged in.
        Identifys::SetUserId(userId);
        Server::Inst()->LoadRPCData();
        Ask("Login");
        IAPManager::Inst()->OpenStore();
        Wait();
    }
    /// Until everything paid has arrived, and dialogs have come and gone.
    void Wait() {
        // One answer can start the next request, so steps and waiting repeat until the manager is
        // done. An open dialog of the shop must not count as underway, or Buy() would hang here
        // before it could agree.
        do {
            for (int i = 0; i < 30; ++i) Step();
            GameWithServer::Wait();
        } while (IAPManager::Inst()->IsUnderway());
    }

    /// Agrees to the dialog that is open, and returns its title; empty without one.
    Text Agree() {
        // The page that thanks for a purchase goes first; otherwise the general dialog is looked
        // up. Both are handled through their common base.
        const bool isThanks = PageMgr::IsPageActice("PurchasePage");
        auto* dialog = dynamic_cast<UGUIDialogPage*>(
            PageMgr::GetPage(isThanks ? "PurchasePage" : "ConfirmPage", nullptr, false));
        // A page can exist without being shown, and its old title must not be taken for a new
        // message.
        if (!dialog || !dialog->Shown()) return "";
        // Read before the tap, because the tap may close the dialog or bring the next one.
        const Text title = dialog->Title;
        // With one button it is the centre one; with more, the right one agrees.
        dialog->BtnNum == 1 ? dialog->OnTapCenterBtn() : dialog->OnTapRightBtn();
        Wait();
        return title;
    }
    /// Taps a product and agrees. Returns what the player is told.
    std::vector<Text> Buy(const char* productId) {
        IAPManager::Inst()->PurchaseProduct(productId);
        Wait();
        // Ends at the first empty title. The titles are added to those of earlier purchases, while
        // the toasts are only those of this one.
        for (Text title = Agree(); !title.IsEmpty(); title = Agree()) told.push_back(title);
        return TakeToasts();
    }
    std::vector<Text> TakeToasts() { return lua->Global<std::vector<Text>()>("takeToasts")(); }
    void LetPaymentsEnd(const char* answer) {
        // The shop takes the answer from this file, so it holds for later payments until another
        // one is written.
        Files::Write(players + "/shop/settings.json", R"({"answer": ")" + std::string(answer) + "\"}");
    }

    std::vector<Text> told;  // the titles of dialogs
};

}  // namespace

TEST_F(BillingTest, EachKindOfProductArrives) {
    std::vector<std::string> complaints;
    const LogNotes listener{complaints, LogNotes::Complaints};
    // Later amounts are compared with these, so the test does not depend on what a new player
    // starts with.
    const int diamonds = player.Diamond(), gold = player.Gold();
    EXPECT_FALSE(ProfileMgr::GameEtcProfile().IsBuyIAPAfterVersion160());
    EXPECT_THAT(Buy("diamond1"), IsEmpty());
    EXPECT_THAT(told, ElementsAre("Test shop", "Your purchase has arrived"));
    EXPECT_EQ(player.Diamond(), diamonds + 60);
    EXPECT_TRUE(ProfileMgr::GameEtcProfile().IsBuyIAPAfterVersion160());
    EXPECT_THAT(Buy("diamond1"), IsEmpty()) << "it can be bought again";
    EXPECT_EQ(player.Diamond(), diamonds + 120);

    for (const char* id : {"monthly", "starter", "plane1", "team1"}) EXPECT_THAT(Buy(id), IsEmpty()) << id;
    EXPECT_GE(player.Gold(), gold + 5000);
    // Two purchases of 60 diamonds make the 120; the four products of the loop bring the other
    // 500.
    EXPECT_EQ(player.Diamond(), diamonds + 120 + 200 + 300);
    // Read from the folder, so this is what the server has saved and not the client's copy.
    const Player record(players, "ana");
    EXPECT_TRUE(record.OwnsPlane("B06"));
    EXPECT_GT(record.Number("Blueprint", "B06", 0), 0);
    EXPECT_EQ(record.Number("Weapon", "M4", 0), 80);
    EXPECT_TRUE(record["PushPackData"].Contains("6"));
    EXPECT_EQ(record["TeamGifts"].Write(), R"([{"diamonds":100,"packets":10}])");
    const int64_t now = Time::UtcMilliseconds() / 1000, end = record.Number("Monthly", "ETime", 0);
    EXPECT_EQ(record.OnHisClock(static_cast<double>(end) * 1000).ToText("HH:mm:ss"), "23:59:59");
    // The card ends with the last second of a day on the player's clock, and today is its first
    // day. Bought at noon, it has 29 days and almost 12 hours left, which the whole division turns
    // into 29.
    EXPECT_EQ((end - now) / 86400, 29);

    // Checked before the shop's file is damaged below, since that may well be complained about.
    EXPECT_THAT(complaints, IsEmpty());
    // The shop must still know which products the player owns, or it would sell them a second
    // time.
    Files::Write(players + "/shop/" + Identifys::PublicId("ana").Str() + ".json", "{");  // it has a copy
    for (const char* id : {"starter", "plane1"}) EXPECT_THAT(Buy(id), ElementsAre("PurchaseOwned")) << id;
    EXPECT_EQ(player.Diamond(), diamonds + 120 + 200 + 300) << "nobody pays for what is sold once";
}

TEST_F(BillingTest, WhatAFestivalAddsIsCelebratedToo) {
    GoTo({2026, 12, 20, 12});
    const int diamonds = player.Diamond();
    IAPManager::Inst()->PurchaseProduct("diamond1");
    Wait();
    // Only the shop's dialog is agreed to. Buy() would also close the page with the thanks, which
    // is looked at next.
    Agree();
    auto* thanks = dynamic_cast<PurchasePage*>(PageMgr::GetPage("PurchasePage", nullptr, false));
    ASSERT_TRUE(thanks && thanks->Shown());
    EXPECT_GT(player.Diamond(), diamonds + 60);
    // The page must name the whole gain: the 60 diamonds of the product and the festival's extra
    // in one sum.
    EXPECT_EQ(thanks->Goods.GetItem(0)->Amount, player.Diamond() - diamonds);
}

TEST_F(BillingTest, WhoTapsBeforeAFestivalEndsGetsWhatItAdds) {
    const int diamonds = player.Diamond();
    // The clock moves while the shop's dialog is open, so the tap and the agreement happen at
    // different times.
    const auto pay = [this](const char* productId, const DateTime& tap, const DateTime& agreement) {
        GoTo(tap);
        IAPManager::Inst()->PurchaseProduct(productId);
        Wait();
        GoTo(agreement);
        while (!Agree().IsEmpty()) {
        }
        return TakeToasts();
    };
    const double zone = TimeManager::ServerTimezoneOffsetSeconds();
    // The festival ends at 23:59 on the server's clock, so its offset is subtracted. With an
    // offset of 3600 seconds the end would be 22:59 UTC.
    const DateTime end = DateTime(2026, 12, 27, 23, 59).AddSeconds(-zone);
    // The tap comes a minute before the end and the agreement two minutes after it; the time of
    // the tap decides.
    EXPECT_THAT(pay("diamond1", end.AddSeconds(-60), end.AddSeconds(120)), IsEmpty());
    EXPECT_GT(player.Diamond(), diamonds + 60);
    const int paid = player.Diamond();
    // Here hours lie between the tap and the agreement, and the offer is no longer valid: the
    // purchase is canceled before anything is paid.
    EXPECT_THAT(pay("diamond2", end.AddSeconds(180), end.AddHours(8)), ElementsAre("PurchaseCanceled"));
    EXPECT_EQ(player.Diamond(), paid) << "nobody pays for what he read yesterday";
}

TEST_F(BillingTest, AFestivalSellsEachOfItsGiftsOnce) {
    // Returns whether the shop sells the gift on that day. It is asked directly, with the
    // simulated time in milliseconds since 1970.
    const auto sellsOn = [this](int month, int day) {
        Time::Simulate((DateTime(2027, month, day) - DateTime(1970, 1, 1)).Milliseconds());
        const auto ask = [this](const char* question, const char* field, const Text& value) {
            return *Json::Parse(
                shop.Handle({.path = question, .fields = {{"player", "ana"}, {field, value.Str()}}}).body);
        };
        const Json sold = ask("/shop/purchase", "product", "holiday1");
        if (sold.Contains("fault")) return false;
        // The order is consumed, so that a later refusal comes from the rule about festivals and
        // not from a purchase that is still open.
        ask("/shop/consume", "order", ReadRecord<StorePurchase>(sold).orderId);
        return true;
    };
    EXPECT_TRUE(sellsOn(1, 21));
    EXPECT_FALSE(sellsOn(1, 27)) << "still the same festival";
    EXPECT_TRUE(sellsOn(2, 11));
}

TEST_F(BillingTest, ABoughtChestIsOpenedOnce) {
    IAPManager::Inst()->PurchaseProduct("holiday1");
    Wait();
    Agree();
    // A reference to the profile's own list, so the check after the request sees the chest
    // disappear.
    const auto& chests = ProfileMgr::IAPChestDataProfile().GetAllChestData();
    ASSERT_EQ(chests.size(), 1);
    EXPECT_EQ(chests[0].ChestId, 41);
    Client::Request("OpenIAPChest", {41});
    Wait();
    EXPECT_THAT(chests, IsEmpty());
    const Json content = Player(players, "ana")["TempChestContent"];
    EXPECT_EQ(content["tag"], "iap");
    // There is no chest any more, so this request must not bring content again; what the first one
    // left in the record is gone, too.
    Client::Request("OpenIAPChest", {41});
    Wait();
    EXPECT_TRUE(Player(players, "ana")["TempChestContent"].IsNull());
}

TEST_F(BillingTest, ThoseWhoPaidGetTheirGiftsOnce) {
    const int diamonds = player.Diamond();
    const auto ask = [this](const char* request) {
        Client::Request(request);
        Wait();
        Agree();  // that he can't have it
    };
    // Nothing has been paid yet, so neither gift may arrive.
    ask("ReceiveMonthlyReward");
    ask("ReceiveFristPurchaseIAPReward");
    EXPECT_EQ(player.Diamond(), diamonds);
    EXPECT_FALSE(FirstPurchaseGift::CanReceive());

    Buy("monthly");
    EXPECT_EQ(ProfileMgr::MonthlyCardProfile().Statu(), CardStatus::CanReceive);
    EXPECT_EQ(ProfileMgr::MonthlyCardProfile().RemainingTimes(), 30);
    for (int i = 0; i < 2; ++i) ask("ReceiveMonthlyReward");
    // The card itself brings no diamonds. Of two requests on one day only the first counts: 25
    // diamonds instead of 50, and 29 of 30 times left.
    EXPECT_EQ(player.Diamond(), diamonds + 25);
    EXPECT_EQ(ProfileMgr::MonthlyCardProfile().Statu(), CardStatus::AlreadyReceived);
    EXPECT_EQ(ProfileMgr::MonthlyCardProfile().RemainingTimes(), 29);

    // The monthly card was the first purchase, so it opens this gift as well.
    EXPECT_TRUE(FirstPurchaseGift::CanReceive());
    for (int i = 0; i < 2; ++i) ask("ReceiveFristPurchaseIAPReward");
    EXPECT_TRUE(PlaneRecordMgr::Inst()->IsPlaneOwned(FirstPurchaseGift::Plane));
    EXPECT_EQ(player.Diamond(), diamonds + 25) << "a second plane would have become diamonds";
}

TEST_F(BillingTest, WhateverTheShopAnswersThePlayerHearsIt) {
    const int diamonds = player.Diamond();
    LetPaymentsEnd("Canceled");
    EXPECT_THAT(Buy("diamond1"), ElementsAre("PurchaseCanceled"));
    LetPaymentsEnd("Failed");
    EXPECT_THAT(Buy("diamond1"), ElementsAre("PurchaseFailed"));
    EXPECT_THAT(Buy("unknown"), ElementsAre("NotForSale"));
    LetPaymentsEnd("Pending");
    EXPECT_THAT(Buy("diamond1"), ElementsAre("PurchasePending"));
    EXPECT_EQ(player.Diamond(), diamonds);
    // The pending purchase has brought nothing so far. The login opens the store again, and the
    // goods arrive then.
    LogIn("ana");
    EXPECT_EQ(player.Diamond(), diamonds + 60);

    IAPManager::Inst()->IAPEnable = false;
    EXPECT_THAT(Buy("diamond1"), ElementsAre("StoreClosed"));
}

TEST_F(BillingTest, TheGoodsWaitForTheirBuyer) {
    const int diamonds = player.Diamond();
    IAPManager::Inst()->PurchaseProduct("diamond1");
    // One second of game time in small steps. Wait() can't be used after the agreement below, as
    // it would stay until the purchase is finished.
    for (int i = 0; i < 50; ++i) engine.Step(0.02f);
    dynamic_cast<UGUIDialogPage&>(*PageMgr::GetPage("ConfirmPage")).OnTapRightBtn();
    for (int i = 0; i < 50; ++i) engine.Step(0.02f);  // the shop is slow
    // A second purchase is refused while the first one is on its way.
    IAPManager::Inst()->PurchaseProduct("diamond2");
    EXPECT_THAT(TakeToasts(), ElementsAre("PurchaseRunning"));
    // Another player logs in before the goods have come. He must not get them, and they must still
    // be there when their buyer returns.
    LogIn("ben");
    EXPECT_EQ(player.Diamond(), diamonds);
    LogIn("ana");
    EXPECT_EQ(player.Diamond(), diamonds + 60);
    // One more login must not deliver the same order again.
    LogIn("ana");
    EXPECT_EQ(player.Diamond(), diamonds + 60);
}

TEST_F(BillingTest, OnlyTheShopsReceiptsForThisPlayerCount) {
    // Buys at the shop for the given player without telling the game server, so the receipt is
    // still unused.
    const auto sell = [this](const char* buyer) {
        const auto answer =
            shop.Handle({.path = "/shop/purchase",
                         .fields = {{"player", Identifys::PublicId(buyer)}, {"product", "diamond1"}}});
        return ReadRecord<StorePurchase>(*Json::Parse(answer.body));
    };
    const int diamonds = player.Diamond();
    const auto [orderId, product, receipt, signature, state] = sell("ana");
    const StorePurchase others = sell("ben");
    // In order: the signature of another purchase, none at all, a receipt changed by one space, a
    // wrong order number, and a genuine purchase that belongs to somebody else.
    const Json::List forged[] = {{receipt, others.signature, orderId},
                                 {receipt, "", orderId},
                                 {receipt + " ", signature, orderId},
                                 {receipt, signature, "another"},
                                 {others.receipt, others.signature, others.orderId}};
    for (const Json::List& values : forged) {
        Client::Request("InAppPurchase_GooglePlay", values);
        Wait();
        if (const Text title = Agree(); !title.IsEmpty()) told.push_back(title);
    }
    // Five requests name three orders: the player's own three times, "another" and the other
    // player's.
    EXPECT_EQ(told.size(), 3) << "he hears of each order once";
    EXPECT_EQ(player.Diamond(), diamonds);
    // The same receipt goes out twice without waiting in between, and counts once. The refused
    // attempts before must not have used up its order.
    for (int i = 0; i < 2; ++i) Client::Request("InAppPurchase_GooglePlay", {receipt, signature, orderId});
    Wait();
    EXPECT_EQ(player.Diamond(), diamonds + 60);
}
