/*
 * Opens the technology pages over the game's own tables and checks that an upgrade does what the
 * page has promised. A tap goes from an item of the tree to the upgrade page, from there to
 * TechRecordMgr and the server, and the result must show on both pages. The plane in the hangar
 * decides whose technologies are shown. The last test covers the mark that a button gets when
 * something can be learnt.
 */
#include <gmock/gmock.h>

#include "game/common/SGData.h"
#include "game/config/CfgDataCollection.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/HintMarks.h"
#include "game/hangar/pages/PopPage_TechPage.h"
#include "game/hangar/pages/PopPage_TechUpgrade.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/UserProfile.h"
#include "game/player/net/Server.h"
#include "game/store/CostHelper.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/hangar/SmallHangar.h"

using namespace engine;
using testing::ElementsAre;

namespace {

/// A player with the plane C02, and the game's own tree of technologies.
struct TechPagesTest : PageFixture {
    // The member techs is set before this body runs, though it is declared below it. The plane
    // must be owned before it is brought into focus, because the pages work only for planes of the
    // player. The last Take drops the requests of the setup.
    TechPagesTest() {
        SceneObject* managers = SceneObject::Create("Managers");
        managers->Add<Server>();
        managers->Add<SGData>();
        AddSmallHangar();
        UserProfile::Inst()->id = 77;
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02"])");
        techs.LoadTechnologyRecord("{}");
        Han::Inst()->FocusPlane("C02");
        LocalUserProfile::Inst()->SetCurrentPlane("C02");
        Wait();
        requests.Take();
    }

    // Gives the amount of every currency in the price, so that one upgrade uses up the gold.
    void Give(const TechPrice& price) {
        for (const Cost& cost : price) CostHelper::RefreshMoney(cost.costType, cost.costValue);
    }

    TechRecordMgr& techs = *TechRecordMgr::Inst();
};

}  // namespace

TEST_F(TechPagesTest, ALevelDoesForThePlaneWhatThePageSays) {
    auto* tree = PageMgr::ShowPopPage<PopPage_TechPage>();
    Wait();
    // The items are kept by reference and read again after the upgrades, so the tree must update
    // them in place.
    TechItem& first = *tree->StandardModel()->TechItemList.GetItem(0);
    EXPECT_EQ(first.Progress, "0/3");
    // Position 1 is open from the start, but there is no money for it yet.
    EXPECT_FALSE(first.CanUpgrade);
    TechItem& second = *tree->StandardModel()->TechItemList.GetItem(1);
    EXPECT_FALSE(second.IsOpen);

    first.ClickItem();
    Wait();
    auto* page = dynamic_cast<PopPage_TechUpgrade*>(PageMgr::GetPage("PopPage_TechUpgrade"));
    const int maxLevel = CfgDataCollection::GetTechCfgData().GetTechMaxLev(1);
    for (int level = 1; level <= maxLevel; ++level) {
        // The price is asked for by the level to be reached, so the loop starts at 1 and not at 0.
        Give(CfgDataCollection::GetTechCfgData().GetTechPrice("C02", 1, level));
        // Copied before the tap, because the upgrade moves NextValue on to the level after it.
        const Text promised = page->NextValue;
        page->OnTapUpgrade();
        EXPECT_THAT(requests.Take(), ElementsAre("* UpgradeTech C02 1"));
        EXPECT_EQ(techs.GetTechLevel("C02", 1), level);
        EXPECT_EQ(UserProfile::Inst()->Gold(), 0);
        EXPECT_EQ(page->CurrentValue, promised);
    }
    EXPECT_TRUE(page->IsFull);
    // At the highest level the tap sends nothing.
    page->OnTapUpgrade();
    EXPECT_THAT(requests.Take(), testing::IsEmpty());

    EXPECT_TRUE(first.IsMaxLevel);
    EXPECT_TRUE(second.IsOpen) << "the next one follows";
    EXPECT_EQ(tree->StandardModel()->Gains.GetItem(0)->Value, page->CurrentValue);
}

TEST_F(TechPagesTest, NothingIsLearntForAPlaneOfOthers) {
    Han::Inst()->FocusPlane("C03");
    auto* tree = PageMgr::ShowPopPage<PopPage_TechPage>();
    Wait();
    // C03 is not owned, so the tap leaves a tip on the tree instead of opening the upgrade page.
    tree->StandardModel()->TechItemList.GetItem(0)->ClickItem();
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_TechUpgrade"));
    EXPECT_FALSE(tree->StandardModel()->Tip->IsEmpty());
}

TEST_F(TechPagesTest, AMarkHintsAtWhatCanBeLearnt) {
    SceneObject* button = Rectangle::Create("Button", PageMgr::UIParent())->Object();
    button->Add<Mark_Tech>();
    engine.Step(0.1f);
    // An assertion that ends the test, since the lines below read the first child.
    ASSERT_EQ(button->ChildCount(), 1);
    EXPECT_FALSE(button->Child(0)->IsActive());
    // Just the price of the first level is enough to light the mark at the next step.
    CostHelper::IncreaseMoney(CfgDataCollection::GetTechCfgData().GetTechPrice("C02", 1, 1));
    engine.Step(0.1f);
    EXPECT_TRUE(button->Child(0)->IsActive());
}
