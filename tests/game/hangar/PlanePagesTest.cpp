/*
 * Drives the hangar, weapon and reward pages as a player would, by calling their tap handlers, and
 * then checks the records, the money and the requests that result. PageMgr shows a page, Wait lets
 * its animations and updates run, and requests.Take returns what was sent since the last call.
 * Pages are reused: a pointer from the first ShowPopPage is still read after the same page has
 * been shown again with other arguments.
 */
#include <gmock/gmock.h>

#include "game/config/PlaneEtcInfoMgr.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/pages/BlueprintProgress.h"
#include "game/hangar/pages/PlaneStrength.h"
#include "game/hangar/pages/PopPage_BlueprintGiftConfirmPage.h"
#include "game/hangar/pages/PopPage_BlueprintPage.h"
#include "game/hangar/pages/PopPage_ChoosePlane.h"
#include "game/hangar/pages/PopPage_PlaneInfo.h"
#include "game/hangar/pages/PopPage_UpgradePlanePage.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/store/pages/PopPage_RewardBP.h"
#include "game/store/pages/PurchaseWorkflow.h"
#include "game/ui/pages/PageMgr.h"
#include "game/weapons/MissileRecordMgr.h"
#include "game/weapons/WeaponPriceMgr.h"
#include "game/weapons/WeaponRecordHelper.h"
#include "game/weapons/pages/PopPage_BuyWeapon.h"
#include "game/weapons/pages/Weapon_Missile.h"
#include "tests/game/PageFixture.h"
#include "tests/game/hangar/SmallHangar.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// A player with the planes C01 and C02, and the game's own tables and pages.
struct PlanePagesTest : PageFixture {
    // The hangar is added first because the pages ask its managers. The final Take drops what the
    // setup itself has sent, so that a test sees only its own requests.
    PlanePagesTest() {
        AddSmallHangar();
        UserProfile::Inst()->id = 77;
        UserProfile::Inst()->SetExp(100);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02"])");
        PlaneLevelRecordMgr::Inst()->LoadPlaneLevel("{}");
        Wait();
        requests.Take();
    }

    // Gives exactly the gold that the next level costs, so a paid upgrade leaves 0. The price
    // depends on the present level, so a test that wants another level must load it first. The
    // blueprints replace the whole record; the doubled braces come out as single ones, as in
    // {"C02": 7}.
    void GiveForUpgrade(const Text& plane, int blueprints) {
        const int level = PlaneLevelRecordMgr::Inst()->GetPlaneLevel(plane);
        UserProfile::Inst()->SetGold(PlaneUpgradeDataMgr::Inst()->GetUpragdeGold(plane, level));
        BlueprintRecordMgr::Inst()->LoadRecord(Format("{{\"{0}\": {1}}}", plane, blueprints));
    }
};

}  // namespace

TEST_F(PlanePagesTest, AnUpgradeTakesGoldAndBlueprintsForALevel) {
    // With two blueprints more than needed, the first upgrade leaves 2 and no gold, and the second
    // tap can't be paid for.
    const int need = PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint("C02", 1);
    GiveForUpgrade("C02", need + 2);
    // The strength is read before the upgrade, because afterwards only the new value can be had.
    const float before = PlaneStrength::Of("C02").GetAttr(PlaneAttrType::Armor);
    auto& page = *PageMgr::ShowPopPage<PopPage_UpgradePlanePage>("C02")->StandardModel();
    Wait();
    page.OnTapUpgrade();
    EXPECT_EQ(PlaneLevelRecordMgr::Inst()->GetPlaneLevel("C02"), 2);
    EXPECT_EQ(BlueprintRecordMgr::Inst()->GetOwnBlueprint("C02"), 2);
    EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
    EXPECT_THAT(requests.Take(), ElementsAre("* UpgradePlaneLevel C02"));
    EXPECT_GT(PlaneStrength::Of("C02").GetAttr(PlaneAttrType::Armor), before);

    // The bars of the page move to their new length over some time, so they are compared only
    // after a wait.
    Wait();
    const float armor = PlaneStrength::Of("C02").GetAttr(PlaneAttrType::Armor);
    EXPECT_FLOAT_EQ(page.Gains.GetItem(0)->BasicProgress, PlaneStrength::OnBar(PlaneAttrType::Armor, armor));

    page.OnTapUpgrade();
    EXPECT_EQ(BlueprintRecordMgr::Inst()->GetOwnBlueprint("C02"), 2) << "too few for another one";
    EXPECT_THAT(requests.Take(), IsEmpty());
}

TEST_F(PlanePagesTest, AtTheHighestLevelSomeBlueprintsAreLeftToGiveAndOthersBecomeGold) {
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"C02": 9})");
    // Of the 30 blueprints left after the last upgrade, 10 stay to be given away and 20 are
    // exchanged. As the gold was exactly the price, all that is there at the end comes from the
    // exchange.
    GiveForUpgrade("C02", PlaneUpgradeDataMgr::Inst()->GetUpgradeBlueprint("C02", 9) + 30);
    PageMgr::ShowPopPage<PopPage_UpgradePlanePage>("C02")->StandardModel()->OnTapUpgrade();
    EXPECT_TRUE(PlaneLevelRecordMgr::Inst()->IsLevelFull("C02"));
    EXPECT_EQ(BlueprintProgress("C02").Count(), "10/10");
    EXPECT_EQ(UserProfile::Inst()->Gold(),
              20 * PlaneUpgradeDataMgr::Inst()->GetExchageGold(PlaneCategory::C));
}

TEST_F(PlanePagesTest, WhatBringsNoLevelCostsNothing) {
    // A level beyond the highest counts as full, so even a rich player pays nothing.
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"C02": 99})");
    GiveForUpgrade("C02", 2000000);
    UserProfile::Inst()->SetGold(2000000);
    auto& page = *PageMgr::ShowPopPage<PopPage_UpgradePlanePage>("C02")->StandardModel();
    page.OnTapUpgrade();
    EXPECT_EQ(UserProfile::Inst()->Gold(), 2000000);
    EXPECT_EQ(BlueprintRecordMgr::Inst()->GetOwnBlueprint("C02"), 2000000);

    // The server removes the blueprints while the player is asked to pay with diamonds.
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel("{}");
    GiveForUpgrade("C02", 100);
    // GiveForUpgrade has just set the gold to the price. It must go back to 0, or the upgrade
    // would be paid in gold and nobody would be asked for diamonds.
    UserProfile::Inst()->SetGold(0);
    UserProfile::Inst()->SetDiamond(5000);
    page.OnTapUpgrade();
    // The record changes between the question and the answer. The answer must look at the
    // blueprints again: the level stays 1, and the 5000 diamonds are whole at the end.
    BlueprintRecordMgr::Inst()->LoadRecord("{}");
    PurchaseWorkflow::Inst()->OnTapTryToUseDiamond();
    EXPECT_EQ(PlaneLevelRecordMgr::Inst()->GetPlaneLevel("C02"), 1);
    EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 5000) << "they come back";
    EXPECT_THAT(requests.Take(), IsEmpty());
}

TEST_F(PlanePagesTest, PlanesAreSoldToThoseWhoMayHaveThem) {
    const PlaneEtcInfo& plane = *PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfo("C03");
    // The gold is just the price of C03, so 0 at the end shows a single payment.
    UserProfile::Inst()->SetGold(plane.Cost.costValue);
    UserProfile::Inst()->SetLevel(1);
    auto* page = PageMgr::ShowPopPage<PopPage_PlaneInfo>("C04");
    Wait();
    EXPECT_EQ(page->CurPlaneState, static_cast<int>(PlaneState::Locked));
    // A locked plane ignores the tap, and no request goes out.
    page->OnTapBuy();
    EXPECT_THAT(requests.Take(), IsEmpty());
    page->Hide();
    Wait();

    UserProfile::Inst()->SetLevel(plane.UnlockArg);
    PageMgr::ShowPopPage<PopPage_PlaneInfo>("C03");
    // The same page object now shows C03, which is why the old pointer still serves.
    EXPECT_EQ(page->CurPlaneState, static_cast<int>(PlaneState::CanBuy));
    page->OnTapBuy();
    EXPECT_EQ(page->CurPlaneState, static_cast<int>(PlaneState::Owner));
    EXPECT_TRUE(PlaneRecordMgr::Inst()->IsPlaneOwned("C03"));
    EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
    // The second tap finds the plane owned. One request in the list below proves that it sent
    // nothing.
    page->OnTapBuy();
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchasePlane C03 1 "));
}

TEST_F(PlanePagesTest, ANewWeaponPopsUpWhenItIsSeenAgain) {
    WeaponRecordHelper::LoadWeapon("{}");
    WeaponRecordHelper::SwitchWeapon("M1");
    const WeaponPrice& price = *WeaponPriceMgr::Inst()->GetWeaponPrice("M2");
    UserProfile::Inst()->SetGold(price.cost.costValue);
    auto* list = PageMgr::ShowPopPage<Weapon_Missile>("");
    Wait();
    // The reference is kept through the purchase, so the checks below also need the list to update
    // this item in place and not to replace it.
    UGUIWeaponItemModel& bought = *list->WeaponList.GetItem(1);
    EXPECT_FALSE(bought.CanTake) << "he has none";

    auto* shop = PageMgr::ShowPopPage<PopPage_BuyWeapon>("M2");
    Wait();
    shop->OnTapPurchase();
    EXPECT_THAT(requests.Take(), ElementsAre("* PurchaseWeaponV2 M2"));
    EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
    EXPECT_EQ(bought.Amount, price.amount);
    EXPECT_TRUE(bought.IsActive);
    // The shop still covers the list, so the icon must keep its full size. The pop begins only
    // after the shop has closed: by the second step the icon is smaller, and after the wait it is
    // at full size again.
    engine.Step(0.1f);
    EXPECT_EQ(bought.IconScale.Value, Vector3::One) << "nobody sees it";
    shop->OnTapClose();
    engine.Step(0.1f);
    engine.Step(0.1f);
    EXPECT_LT(bought.IconScale->x, 1);
    Wait();
    EXPECT_EQ(bought.IconScale.Value, Vector3::One);

    // Only one missile is active at a time, so choosing M1 takes the mark from the one just
    // bought.
    list->WeaponList.GetItem(0)->OnTapActiveWeapon();
    EXPECT_EQ(MissileRecordMgr::Inst()->GetActiveWeapon(), "M1");
    EXPECT_FALSE(bought.IsActive);
}

TEST_F(PlanePagesTest, RewardsAreLookedAtBeforeTheyAreClosed) {
    auto* page = PageMgr::ShowPopPage<PopPage_RewardBP>("", "", StringIntDictionary{{"C01", 3}, {"C05", 1}});
    Wait();
    page->Blueprint.GetItem(0)->OnTapBp();
    // One of the two rewards has not been tapped yet, so the page refuses to close.
    page->OnTapClose();
    EXPECT_TRUE(page->Shown());
    page->Blueprint.GetItem(1)->OnTapBp();
    page->OnTapClose();
    Wait();
    EXPECT_FALSE(page->Shown());

    // With no rewards there is nothing to tap, and the page goes away without a call to
    // OnTapClose.
    PageMgr::ShowPopPage<PopPage_RewardBP>("", "", StringIntDictionary{});
    Wait();
    EXPECT_FALSE(page->Shown()) << "there is nothing to see";
}

TEST_F(PlanePagesTest, APlaneIsChosenBeforeItIsConfirmed) {
    // A function and not a value, so that the profile is read at the moment of the check.
    const auto chosen = [] { return LocalUserProfile::Inst()->GetChoosePlane_ColSato(PlaneCategory::C); };
    auto* page =
        PageMgr::ShowPopPage<PopPage_ChoosePlane>("PopPage_ColSato", PlaneCategory::C, "ColSato", "");
    Wait();
    EXPECT_EQ(page->PlaneList.Count(), 2);
    page->PlaneList.GetItem(1)->ClickItem();
    page->OnTapConfirm();
    EXPECT_EQ(chosen(), "C02");
    Wait();

    PageMgr::ShowPopPage<PopPage_ChoosePlane>("PopPage_ColSato", PlaneCategory::B, "ColSato", "");
    Wait();
    // Nothing has been tapped since the page came back for category B. The C02 chosen before must
    // not be confirmed here, so the page stays.
    page->OnTapConfirm();
    EXPECT_TRUE(page->Shown()) << "the last choice was of another category";
    page->PlaneList.GetItem(0)->ClickItem();
    // The player owns only C01 and C02, yet B01 can be selected.
    EXPECT_EQ(page->CurPlaneCode(), "B01") << "lent to him";
    page->OnTapClose();
    Wait();

    // Without its arguments the page has no category to show and does not stay open.
    PageMgr::ShowPopPage("PopPage_ChoosePlane");
    Wait();
    EXPECT_FALSE(page->Shown());
}

TEST_F(PlanePagesTest, TheListOfBlueprintsShowsThePlaneInTheHangar) {
    // The list grows over both passes, so the second record names the earlier planes twice. That
    // does no harm, as the loader keeps each plane once.
    Json::List owned;
    for (const char* newest : {"S05", "S08"}) {
        for (const PlaneEtcInfo& plane : PlaneEtcInfoMgr::Inst()->GetPlaneEtcInfoList())
            if (plane.IsOpen && plane.ID <= newest) owned.push_back(plane.ID);
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(Json(owned).Write());
        BlueprintRecordMgr::Inst()->LoadRecord(Format("{{\"{0}\": 5}}", newest));
        Han::Inst()->FocusPlane(newest);
        auto* page = PageMgr::ShowPopPage<PopPage_BlueprintPage>();
        Wait(4);
        const Rectangle& window = *page->scroll->viewport;
        // The mark's position is turned into the viewport's own coordinates, so that it can be
        // compared with the visible rectangle wherever the list has scrolled to.
        const Vector3 place = window.Object()->PointToLocal(page->highlight->Object()->Position());
        EXPECT_TRUE(window.LocalRect().Contains({place.x, place.y})) << newest;
        page->Hide();
        Wait();
    }
}

TEST_F(PlanePagesTest, AnOfferIsPaidOnce) {
    int sold = 0;
    UserProfile::Inst()->SetDiamond(100);
    auto* page = PageMgr::ShowPopPage<PopPage_BlueprintGiftConfirmPage>(
        "C02", Cost{CostType::diamond, 30}, 12, Callable<void()>([&] { ++sold; }));
    // There is no wait between the taps, so the second one comes before the page has gone. Only
    // the first may count: 100 - 30 = 70, where two payments would leave 40.
    page->StandardModel()->OnTapPurchase();  // a tap during the page's entrance
    page->StandardModel()->OnTapPurchase();
    EXPECT_EQ(sold, 1);
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 70);
    Wait();
    EXPECT_FALSE(page->Shown());
}
