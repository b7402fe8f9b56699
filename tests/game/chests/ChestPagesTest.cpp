/*
 * Follows the opening of a chest through its pages: the closed chest, a card for each reward and,
 * if there are several, the page with all of them. Open starts the process and counts its
 * callbacks, Answer plays the server, and Cards taps through the rewards. The counters asked and
 * closed show that a process asks once and reports its end once, however it ends.
 */
#include <gmock/gmock.h>

#include "game/chests/pages/PopPage_ChestBalance.h"
#include "game/chests/pages/PopPage_ChestInclude.h"
#include "game/chests/pages/PopPage_ChestOpen.h"
#include "game/common/MessengerName.h"
#include "game/display/LocalizeUtils.h"
#include "game/hangar/BlueprintRecordMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileUtils.h"
#include "game/player/SnapshotProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"

using namespace engine;
using testing::ElementsAre;

namespace {

using Content = std::vector<RewardContentItem>;

struct ChestPagesTest : PageFixture {
    void Open() {
        PageHepler::Workflow_OpenChestReward([] { return 12; }, [this] { ++asked; }, {},
                                             [this] { ++closed; });
    }
    static void Answer(const Text& content) {
        // The content must be in place before the broadcast, which is what makes the waiting page
        // look for it.
        ProfileUtils::Inst()->LoadTempChestContent(content);
        Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    }
    /// Taps until all cards were shown, and returns them.
    std::vector<std::string> Cards() {
        std::vector<std::string> names;
        // Runs until the card page is gone. A name is noted while its card is active and differs
        // from the last one noted, as the same card is seen over several steps. Two equal names in
        // a row would therefore count as one.
        while (auto* page = Shown<PopPage_ChestInclude>()) {
            const std::string name = page->card->Object()->IsActive() ? page->Name->Str() : "";
            if (!name.empty() && (names.empty() || names.back() != name)) names.push_back(name);
            page->OnTap();
            engine.Step(0.05f);
        }
        return names;
    }

    int asked = 0;
    int closed = 0;
};

}  // namespace

TEST_F(ChestPagesTest, CardsComeByTheirWorthAndThenAllTogether) {
    Open();
    EXPECT_EQ(asked, 1);
    Shown<PopPage_ChestOpen>()->OnTapChest();
    ASSERT_TRUE(Shown<PopPage_ChestOpen>()) << "the server has not answered";
    // The order here is not that of the cards, so they must have been sorted. Six keys give seven
    // cards, because one of them holds two planes.
    Answer(
        R"({"FJ": "A01", "ZS": 5, "JB": 100, "VIP": 3, "LT": {"S01": 1, "C02": 4}, "E": {"E_2_0_1_0": 1}})");
    Shown<PopPage_ChestOpen>()->OnTapChest();
    EXPECT_FALSE(Shown<PopPage_ChestOpen>());
    Answer("{}");  // this answers another request
    EXPECT_THAT(Cards(), ElementsAre("Gold", LocalizeUtils::GetPlaneFullName("C02").Str(), "Diamonds",
                                     "Rare engine", "VIP", LocalizeUtils::GetPlaneFullName("S01").Str(),
                                     LocalizeUtils::GetPlaneFullName("A01").Str()));
    auto* all = Shown<PopPage_ChestBalance>();
    ASSERT_TRUE(all);
    EXPECT_EQ(all->BalanceList.Count(), 7);
    // A tap right after the page has come is too early and does not close it. Once the tip shows,
    // the next tap does, and only then is the end reported.
    all->OnTapClose();
    Wait(3);
    EXPECT_TRUE(all->ShowTip);
    EXPECT_EQ(closed, 0);
    all->OnTapClose();
    Wait(1);
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(PageHepler::IsInOpenChestPageProcess());
}

TEST_F(ChestPagesTest, WhoeverBeganItHearsOfEveryEnd) {
    Open();
    // After 9 seconds a tap still has to wait for the server; after 11 it ends the process without
    // a reward.
    Wait(9);
    Shown<PopPage_ChestOpen>()->OnTapChest();
    EXPECT_EQ(closed, 0);
    Wait(2);
    Shown<PopPage_ChestOpen>()->OnTapChest();
    EXPECT_EQ(closed, 1) << "no answer";

    Open();
    Answer("{}");
    Shown<PopPage_ChestOpen>()->OnTapChest();
    EXPECT_EQ(closed, 2) << "an empty chest";

    Open();
    Answer(R"({"JB": 100})");
    Shown<PopPage_ChestOpen>()->OnTapChest();
    // A single reward has been seen on its card, so the process ends there without the page that
    // shows all.
    EXPECT_THAT(Cards(), ElementsAre("Gold"));
    EXPECT_EQ(closed, 3) << "a single reward";

    Open();
    PageMgr::HideAllPopPage();
    EXPECT_EQ(closed, 4) << "somebody closes all pages";
    EXPECT_EQ(asked, 4);
}

TEST_F(ChestPagesTest, WhatCannotBeKeptHasBecomeSomethingElse) {
    PlaneLevelRecordMgr::Inst()->LoadPlaneLevel(R"({"C01": 10})");
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
    BlueprintRecordMgr::Inst()->LoadRecord(R"({"C01": 12})");
    // The snapshot remembers 12 blueprints, and 14 are loaded after it. So two of the five given
    // below were kept, and the other three are paid in gold. Two given are two kept, with nothing
    // to tell. Loading the 14 before the snapshot would hide that difference.
    SnapshotProfile::Inst()->TakeSnapshot();
    BlueprintRecordMgr::Inst()->LoadRecord(R"({"C01": 14})");
    const auto show = [this](const RewardContentItem& reward) {
        auto* page = PageMgr::ShowPopPage<PopPage_ChestInclude>(Content{reward});
        Wait(2);
        const std::string tip = page->HasTransform ? page->TransformTip->Str() : "";
        page->OnTap();  // the next chest is opened while the page still fades out
        return tip;
    };
    const int gold = 3 * PlaneUpgradeDataMgr::Inst()->GetExchageGold(PlaneCategory::C);
    EXPECT_THAT(show({"LT", "C01", 5}), testing::HasSubstr(Format("Gold for the rest: {0:N0}", gold).Str()));
    EXPECT_EQ(show({"LT", "C01", 2}), "");
    // He owns C01 already and gets diamonds for it; C02 is new to him and stays a plane.
    EXPECT_THAT(show({"FJ", "C01", 1}), testing::HasSubstr("Diamonds instead: 200"));
    EXPECT_EQ(show({"FJ", "C02", 1}), "");
}

TEST_F(ChestPagesTest, TheHangarIsSeenAgainWhenNothingCoversIt) {
    // Stays inert until its component and the camera below it are in place, so that both are there
    // when it comes to life.
    const Ref<SceneObject> hangar = SceneObject::CreateInert("Hangar");
    auto* han = hangar->Add<Han>();
    auto* camera = SceneObject::Create("View", hangar)->Add<Camera>();
    hangar->BringToLife();
    han->Active3DCamera(false);  // as the page below has done it
    Open();
    // Two rewards, so that the page with all of them is still open after the cards.
    Answer(R"({"JB": 100, "ZS": 1})");
    Shown<PopPage_ChestOpen>()->OnTapChest();
    Cards();
    EXPECT_FALSE(camera->Enabled());
    PageMgr::HideAllPopPage();
    // The chest pages are gone, but the camera was already off before they came. It takes the call
    // that answers the first one to turn it on again.
    EXPECT_FALSE(camera->Enabled());
    han->Active3DCamera(true);
    EXPECT_TRUE(camera->Enabled());
}
