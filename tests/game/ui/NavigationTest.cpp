/*
 * Checks how the game's navigation helpers choose, show and hide pages, and where they place
 * speech bubbles. Each test registers stand-alone pages under one UI object, calls a helper and
 * then looks at which pages are shown and at the parameters they were given. Rewards pass through
 * the temporary chest content, which has to be filled before the helper is called. Callbacks
 * handed to a page are run by the tests themselves, in place of a real page.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "game/basemap/pages/MapUIPage.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/ProfileUtils.h"
#include "game/player/UserProfile.h"
#include "game/tutorial/PageAdapter.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;

namespace {

struct NavigationFixture : testing::Test {
    Engine engine;
    SceneObject* ui = Rectangle::Create("UI")->Object();

    // The parent is set before any page is asked for, since PageMgr has to know where pages
    // belong.
    NavigationFixture() { PageMgr::SetUIParent(ui); }

    template <class T = LoggingPage>
    T* Add(const char* name) {
        T* page = AddPage<T>(name, ui);
        // Pages start inactive, so one that is shown later was shown by the call under test.
        page->Object()->SetActive(false);
        return page;
    }
};

TEST_F(NavigationFixture, ChestsOpenAndOtherRewardsAreReceivedAtOnce) {
    auto* opening = Add("PopPage_ChestOpen");
    int received = 0, closed = 0;
    const PageHepler::Action receive = [&] { ++received; }, close = [&] { ++closed; };
    // Chest id 0 means that there is no chest to open: the reward is received at once, no page
    // appears and the close callback is not run.
    PageHepler::Workflow_OpenChestReward([] { return 0; }, receive, {}, close);
    EXPECT_EQ(received, 1);
    EXPECT_EQ(closed, 0);
    EXPECT_FALSE(opening->Shown());

    ProfileUtils::GetTempChestContent() = {{"JB", nullptr, 100}};
    PageHepler::Workflow_OpenChestReward([] { return 12; }, receive, {}, close);
    EXPECT_TRUE(PageHepler::IsInOpenChestPageProcess());
    EXPECT_EQ(opening->Param.TryGet<int>("chestId"), 12);
    EXPECT_EQ(received, 1);
    // With a real chest, receiving waits until the page reports that it is shown; only then does
    // the count go from 1 to 2.
    opening->Param.TryGet<PageHepler::Action>("onShow")();
    EXPECT_EQ(received, 2);
    const auto content = opening->Param.TryGet<GetChestContentCallback>("callChestContent");
    EXPECT_EQ(content(), (std::vector<RewardContentItem>{{"JB", nullptr, 100}}));
    EXPECT_TRUE(content().empty()) << "it is shown once";
    opening->Param.TryGet<PageHepler::Action>("handle")();
    EXPECT_EQ(closed, 1);
}

TEST_F(NavigationFixture, ActivityRewardsNeedAnActivityPage) {
    auto* activities = Add("PopPage_OA");
    auto* amounts = Add("PopPage_ChestBalance");
    auto* planes = Add("PopPage_ChestInclude");
    ProfileUtils::GetTempChestContent() = {{"JB", nullptr, 100}};
    // The rewards are there, but no activity page is shown yet, so nothing opens.
    PageHepler::Workflow_OpenOARwd(true);
    EXPECT_FALSE(amounts->Shown());
    activities->Show("PopPage_OA", PageType::PopPage, {});
    PageHepler::Workflow_OpenOARwd(true);
    EXPECT_TRUE(amounts->Shown());
    EXPECT_TRUE(amounts->Param.TryGet<bool>("rnd"));
    EXPECT_FALSE(planes->Shown());
    // An entry that carries an id, "B01", leads to the other page, while the first entry alone led
    // to the page of amounts.
    ProfileUtils::GetTempChestContent().push_back({"LT", "B01", 3});
    PageHepler::Workflow_OpenOARwd(false);
    EXPECT_TRUE(planes->Shown());
}

TEST_F(NavigationFixture, StoreOpensWhereItIsNeeded) {
    auto* map = Add<MapUIPage>("MapUIPage");
    Add("MainPage");
    auto* store = Add("PopPage_Store");
    auto* discounts = Add("Store_Discount");
    auto* gifts = Add("Store_GiftBag");
    PageMgr::ShowPopPage("MapUIPage");
    // Going to the store also closes the map that was open.
    PageHepler::ToStore(PageHepler::StoreType::Gold, "MainPage");
    EXPECT_FALSE(map->Shown());
    EXPECT_TRUE(store->Shown());
    EXPECT_FALSE(discounts->Shown());  // the player's level is too low

    // Reaching the limit exactly is enough for the discounts.
    UserProfile::Inst()->SetLevel(GameFuncMgr::ShopLimit());
    PageHepler::ToStore(PageHepler::StoreType::Gold, "MainPage");
    EXPECT_TRUE(discounts->Shown());
    EXPECT_EQ(discounts->Param.TryGet<int>("To"), 2);
    // The second store type uses another tab, which takes the place of the discounts.
    PageHepler::ToStore(PageHepler::StoreType::PushPlane, "MainPage");
    EXPECT_FALSE(discounts->Shown());
    EXPECT_EQ(gifts->Param.TryGet<int>("Index"), 2);
}

TEST_F(NavigationFixture, HangarIsFreeWhileNothingElseIsShown) {
    Add("MainPage");
    Add("Mail");
    Add("PopPage_Store");
    EXPECT_FALSE(PageHepler::IsMainPageActive());
    PageHepler::ToMainPage();
    EXPECT_TRUE(PageHepler::IsMainPageActive());
    PageMgr::ShowPopPage("Mail");
    EXPECT_FALSE(PageHepler::IsMainPageActive());
    PageMgr::Hide("Mail");
    // A tab inside the main page covers it just as a separate page does, so the hangar counts as
    // inactive again.
    PageMgr::ShowBaseTabPage("MainPage", "PopPage_Store");
    EXPECT_TRUE(PageHepler::IsMainPageBeCover());
    EXPECT_FALSE(PageHepler::IsMainPageActive());
}

TEST_F(NavigationFixture, NobodyWaitsForAStoryThatCannotBeShown) {
    int finished = 0;
    // Without a story to show, the callback runs at once and exactly once; otherwise a caller
    // waiting for it would be stuck.
    PageAdapter::ShowStoryDialog({}, [&] { ++finished; });
    EXPECT_EQ(finished, 1);
}

TEST_F(NavigationFixture, BubblesFindASideWithRoom) {
    // The canvas has 1000 x 600 units on a screen with twice as many pixels.
    auto* canvas = Rectangle::Of(ui);
    canvas->SetSizeDelta({1000, 600});
    ui->SetLocalScale(2 * Vector3::One);
    struct Case {
        Vector3 element;
        Direction allowed;
        Direction expected;
        Vector3 place;
    };
    // The element is 100 x 40, the bubble 200 x 100 and the gap 10, all doubled by the scale.
    // Sideways the centers lie 2 * (50 + 100 + 10) = 320 apart, upright 2 * (20 + 50 + 10) = 160,
    // and the canvas reaches to 1000 and 600. From -600 a bubble on the left would end at -600 -
    // 320 - 200 = -1120, so the top is taken. In the last case y = -560 would put the bubble's
    // lower edge at -660, so it is moved up to -500.
    const Case cases[] = {
        {{0, 0, 0}, Direction::Auto, Direction::Left, {-320, 0, 0}},
        {{-600, 0, 0}, Direction::Auto, Direction::Top, {-600, 160, 0}},
        {{-700, 400, 0}, Direction::Auto, Direction::Right, {-380, 400, 0}},
        {{0, 500, 0}, Direction::Top, Direction::Bottom, {0, 340, 0}},
        {{0, 0, 0}, Direction::None, Direction::Bottom, {0, -160, 0}},
        {{0, -560, 0}, Direction::None, Direction::Left, {-320, -500, 0}},
    };
    for (const Case& each : cases) {
        const auto bubble = PageHepler::CalculationBubble(*canvas, each.element, {100, 40}, {200, 100},
                                                          each.allowed, {10, 10}, Direction::Bottom);
        EXPECT_EQ(bubble.Dir, each.expected);
        EXPECT_EQ(bubble.Pos, each.place) << bubble.Pos.x << " " << bubble.Pos.y;
    }
    // Auto stands for a choice between sides, not for one side, so it has no position.
    EXPECT_THROW(PageHepler::GetIntPos(Direction::Auto), Error);
}

}  // namespace
