/*
 * Checks how a purchase is paid. PurchaseWorkflow takes the price at once if the player has it;
 * otherwise a page offers to pay the missing part with diamonds, and nothing is taken until he
 * agrees. The tests count the calls of the two callbacks and compare gold and diamonds before and
 * after.
 */
#include <gmock/gmock.h>

#include "game/display/UIDataUtils.h"
#include "game/player/UserProfile.h"
#include "game/store/CostHelper.h"
#include "game/store/pages/PopPage_NeedMoreMoney.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "tests/game/PageFixture.h"

using namespace engine;

namespace {

/// The player has 200 gold, and a shop counts what he has bought.
struct PurchaseTest : PageFixture {
    // The reference to the player is set by its initializer before this body runs, so it can be
    // used here although it is declared further down.
    PurchaseTest() { player.SetGold(200); }

    void Buy(const Cost& price) {
        PurchaseWorkflow::Inst()->StartPurchase(price, [this] { ++bought; }, [this] { ++refused; });
        Wait();
    }
    // Null when the page is not shown, so it also serves as a check that no offer was made.
    static PopPage_NeedMoreMoney* Offer() { return Shown<PopPage_NeedMoreMoney>(); }

    UserProfile& player = *UserProfile::Inst();
    int bought = 0;
    int refused = 0;
};

}  // namespace

TEST_F(PurchaseTest, TakesThePriceAtOnceWhenThereIsEnough) {
    Buy({CostType::gold, 150});
    EXPECT_EQ(player.Gold(), 50);
    EXPECT_EQ(bought, 1);
    EXPECT_FALSE(Offer());
}

TEST_F(PurchaseTest, DiamondsPayWhatIsMissingWhenThePlayerAgrees) {
    player.SetDiamond(100);
    Buy({CostType::gold, 500});
    ASSERT_TRUE(Offer());
    EXPECT_EQ(player.Gold(), 200) << "nothing is taken yet";
    // 500 - 200 = 300 gold are missing, and only these are turned into diamonds.
    EXPECT_EQ(Offer()->LackList.GetItem(0)->Val, 300);
    const int price = CostHelper::CalDiamondForMissing(CostType::gold, 300);
    EXPECT_EQ(Offer()->NeedDiamond, price);

    Offer()->OnTapOK();
    // The second tap must neither take diamonds again nor call back again.
    Offer()->OnTapOK();
    Wait();
    EXPECT_EQ(player.Gold(), 0);
    EXPECT_EQ(player.Diamond(), 100 - price);
    EXPECT_EQ(bought, 1);
    EXPECT_FALSE(Offer());
}

TEST_F(PurchaseTest, TheOfferForAnEarlierPurchaseTakesNothing) {
    player.SetDiamond(100);
    Buy({CostType::gold, 500});
    // 150 can be paid at once, which leaves 50. The page for the 500 stays open, but its purchase
    // has been replaced.
    Buy({CostType::gold, 150});
    EXPECT_EQ(bought, 1);
    ASSERT_TRUE(Offer());
    Offer()->OnTapOK();
    Wait();
    EXPECT_EQ(player.Gold(), 50);
    EXPECT_EQ(player.Diamond(), 100);
    EXPECT_EQ(bought, 1);
}

TEST_F(PurchaseTest, AnOfferThatHasChangedTakesNothing) {
    player.SetDiamond(100);
    bool isOffered = true;
    // Returns whether the purchase could start, not whether it was paid: with 500 it is true
    // although only the page has opened.
    const auto buy = [&](int gold) {
        return PurchaseWorkflow::Inst()->StartPurchaseWhile([&] { return isOffered; }, {CostType::gold, gold},
                                                            [this] { ++bought; });
    };
    EXPECT_TRUE(buy(500));
    Wait();
    // The condition is asked again when the player agrees, not only at the start.
    isOffered = false;  // while the page offers diamonds
    Offer()->OnTapOK();
    Wait();
    EXPECT_FALSE(buy(150));
    EXPECT_EQ(player.Gold(), 200);
    EXPECT_EQ(player.Diamond(), 100);
    EXPECT_EQ(bought, 0);
    isOffered = true;
    EXPECT_TRUE(buy(150));
    EXPECT_EQ(bought, 1);
}

TEST_F(PurchaseTest, TooFewDiamondsTakeNothing) {
    player.SetDiamond(1);
    Buy({CostType::gold, 5000});
    EXPECT_EQ(Offer()->NeedDiamondColor, UIDataUtils::RED_TXT_COLOR);
    // Kept before the tap, because the page then turns from missing gold to missing diamonds.
    const int price = Offer()->NeedDiamond;
    Offer()->OnTapOK();
    Wait();
    ASSERT_TRUE(Offer());
    EXPECT_FALSE(Offer()->UseDiamond);
    EXPECT_EQ(Offer()->LackList.ItemsCount(), 1);
    EXPECT_EQ(Offer()->LackList.GetItem(0)->Icon, "Icon_Diamond");
    EXPECT_EQ(Offer()->LackList.GetItem(0)->Val, price - 1) << "he has one";
    EXPECT_EQ(refused, 1);

    Offer()->OnTapClose();
    Wait();
    EXPECT_EQ(player.Gold(), 200);
    EXPECT_EQ(player.Diamond(), 1);
    EXPECT_EQ(bought, 0);
}
