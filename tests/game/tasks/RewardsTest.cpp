#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/core/Error.h"
#include "engine/scene/Scenes.h"
#include "engine/system/Files.h"
#include "game/common/SGData.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/MiscCfgData.h"
#include "game/hangar/pages/PageHepler.h"
#include "game/player/GameWatchdog.h"
#include "game/player/ProfileUtils.h"
#include "game/player/UserProfile.h"
#include "game/ui/binding/RootModelView.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/StatusManager.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ui/TestPages.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Content = std::vector<RewardContentItem>;

struct RewardsTest : testing::Test {
    Engine engine;
    // Members are built in the order of their declaration: ui has to stand above the pages,
    // because Add makes it their parent, and the engine above them all.
    SceneObject* ui = Rectangle::Create("UI")->Object();
    LoggingPage* opening = Add("PopPage_ChestOpen");
    LoggingPage* planes = Add("PopPage_ChestInclude");
    LoggingPage* amounts = Add("PopPage_ChestBalance");
    // A reference, not a copy, so it shows the result of the latest load without being fetched
    // again.
    const Content& chest = ProfileUtils::GetTempChestContent();

    RewardsTest() { PageMgr::SetUIParent(ui); }

    // The object is switched off only after its components are added, so a page counts as shown
    // only once something has opened it.
    LoggingPage* Add(const char* name) {
        SceneObject* object = Rectangle::Create(name, ui)->Object();
        object->Add<UIBinding::RootModelView>();
        auto* page = object->Add<LoggingPage>();
        object->SetActive(false);
        return page;
    }
    // A page that is not shown gives empty content, so a comparison with expected items fails
    // plainly and no parameter is looked up.
    static Content ShownBy(LoggingPage* page) {
        return page->Shown() ? page->Param.TryGet<Content>("rewardContent") : Content();
    }
};

}  // namespace

TEST_F(RewardsTest, ChestsAreReadInTheOrderOfTheirPages) {
    opening->Show("PopPage_ChestOpen", PageType::PopPage, {});
    ProfileUtils::Inst()->LoadTempChestContent(
        R"({"tag": "fight", "DJ": {"A2": "3"}, "LT": {"A01": 0, "B01": 2.5},
        "ZS": 0, "JB": "15", "XP": 1.5, "VIP": null, "AV": 12, "FJ": "A01"})");
    // The items follow a fixed order, FJ, JB, AV, LT, DJ, and not that of the text. "15" is read
    // as a number and 2.5 is cut to 2. ZS with 0, XP with 1.5 and VIP with null leave no item,
    // while the 0 of A01 within LT is kept. AV and FJ turn their value into the code and have the
    // amount 1.
    EXPECT_THAT(chest, ElementsAre(RewardContentItem{"FJ", "A01", 1}, RewardContentItem{"JB", nullptr, 15},
                                   RewardContentItem{"AV", "12", 1}, RewardContentItem{"LT", "A01", 0},
                                   RewardContentItem{"LT", "B01", 2}, RewardContentItem{"DJ", "A2", 3}));
    // An object with the unknown key E is an error, but a text that is no JSON at all just empties
    // the content.
    EXPECT_THROW(ProfileUtils::Inst()->LoadTempChestContent(R"({"JB": 1, "E": 5})"), Error);
    ProfileUtils::Inst()->LoadTempChestContent("gold");
    EXPECT_THAT(chest, IsEmpty());
}

TEST_F(RewardsTest, ActivitiesGiveChestsOrAmounts) {
    // Of the two chests BX-7 is opened: the number in its key becomes chestId and its JB of 7 the
    // content. Neither the 3 of the other chest nor the ZS beside them gets in.
    ProfileUtils::Inst()->LoadOARwd(R"({"BX-3": {"JB": 3}, "BX-7": {"JB": 7}, "ZS": 1})");
    EXPECT_TRUE(opening->Shown());
    EXPECT_EQ(opening->Param.TryGet<int>("chestId"), 7);
    EXPECT_THAT(chest, ElementsAre(RewardContentItem{"JB", nullptr, 7}));

    Add("PopPage_OA")->Show("PopPage_OA", PageType::PopPage, {});
    // Without a BX key the amounts go straight to the balance page, and the tag rnd reaches it as
    // a parameter of that name.
    ProfileUtils::Inst()->LoadOARwd(R"({"_tag": "rnd", "JB": 100})");
    EXPECT_THAT(ShownBy(amounts), ElementsAre(RewardContentItem{"JB", nullptr, 100}));
    EXPECT_TRUE(amounts->Param.TryGet<bool>("rnd"));
    EXPECT_THROW(ProfileUtils::Inst()->LoadOARwd("[]"), Error);
}

TEST_F(RewardsTest, WhatComesWithTheLoginIsShownInTheHangar) {
    // The source returns no objects, so a scene can be loaded by name alone; the step after Load
    // lets the loading finish.
    Scenes::SetSource([](std::string_view) { return std::vector<Ref<SceneObject>>(); });
    Scenes::Load("Level1", LoadMode::Additive);
    engine.Step(0.1f);
    // With Level1 loaded neither reward opens its page. Both are added to LateContent in the order
    // they came, the chest by its content and gold under the code JB.
    ProfileUtils::Inst()->LoadOARwd(R"({"BX-65": {"JB": 7}})");
    EXPECT_FALSE(opening->Shown());
    ProfileUtils::Inst()->LoadEtcRwd(R"({"_tag": "stg", "gold": 50})");
    EXPECT_FALSE(amounts->Shown());
    EXPECT_THAT(ProfileUtils::LateContent(),
                ElementsAre(RewardContentItem{"JB", nullptr, 7}, RewardContentItem{"JB", nullptr, 50}));
}

TEST_F(RewardsTest, EventStagesShowPlanesOneByOne) {
    // Here the keys are plain names: gold becomes JB, and the bare code A2 becomes a DJ item with
    // that code.
    ProfileUtils::Inst()->LoadEtcRwd(R"({"_tag": "stg", "gold": 50, "A2": 3})");
    EXPECT_THAT(ShownBy(amounts),
                ElementsAre(RewardContentItem{"JB", nullptr, 50}, RewardContentItem{"DJ", "A2", 3}));
    EXPECT_FALSE(planes->Shown());
    // The LT entry makes the difference: with it the content goes to the page for planes, without
    // it to the one for amounts. Neither way touches the temporary chest content.
    ProfileUtils::Inst()->LoadEtcRwd(R"({"_tag": "stg", "LT": {"A01": 4}, "T1": 2})");
    EXPECT_THAT(ShownBy(planes),
                ElementsAre(RewardContentItem{"LT", "A01", 4}, RewardContentItem{"XP", nullptr, 2}));
    EXPECT_THAT(chest, IsEmpty());
}

TEST_F(RewardsTest, TheFirstPurchaseBringsAPlane) {
    // FJ comes without a code, and the plane is B301 nonetheless. It is listed before the diamonds
    // although it stands behind them in the text.
    ProfileUtils::Inst()->LoadEtcRwd(R"({"_tag": "fCharge", "diamond": 30, "FJ": null})");
    EXPECT_THAT(ShownBy(amounts),
                ElementsAre(RewardContentItem{"FJ", "B301", 1}, RewardContentItem{"ZS", nullptr, 30}));
}

TEST_F(RewardsTest, DailyGiftsWaitForTheirPage) {
    const char* gift = R"({"_tag": "dailyGift", "LT": {"A01": 4}})";
    auto* status = SceneObject::Create("status")->Add<StatusManager>();
    // Set beforehand, so that the last check can tell that the page's handler has cleared it.
    status->DailyTaskDelayChangeState = true;
    LoggingPage* tasks = Add("DailyTask_TaskCollection");
    // The same gift is loaded twice. The first time the task page is closed and nothing opens; the
    // second time it is shown and the gift appears.
    ProfileUtils::Inst()->LoadEtcRwd(gift);
    EXPECT_FALSE(planes->Shown());
    tasks->Show("DailyTask_TaskCollection", PageType::PopPage, {});
    ProfileUtils::Inst()->LoadEtcRwd(gift);
    EXPECT_THAT(ShownBy(planes), ElementsAre(RewardContentItem{"LT", "A01", 4}));
    // Nobody closes a logging page, so the test calls the handler that was passed to it.
    planes->Param.TryGet<PageHepler::Action>("handle")();
    EXPECT_FALSE(status->DailyTaskDelayChangeState);
}

TEST_F(RewardsTest, NewLevelsAreShownAndBringDiamondsOnce) {
    AddTemplateReaders();
    GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
    const auto lua = Make<LuaEnvironment>();
    lua->Expose([](const ClassInfo&) { return true; });
    // Replaces the level table by a simple rule, 1 + exp // 100, so the numbers below can be
    // followed: 250 is level 3, 290 is still 3, and 490 is level 5, a gain of 2.
    lua->Run("hotfix(ExpDataMgr, 'GetLevel', function(self, exp) return 1 + exp // 100 end)");
    const UserProfile& player = *UserProfile::Inst();
    LoggingPage* levelUp = Add("PopPage_LevelUpPage");
    UserProfile::Inst()->SetExp(250);
    ProfileUtils::LocalAddExp(40);
    EXPECT_FALSE(levelUp->Shown());

    ProfileUtils::LocalAddExp(200);
    EXPECT_EQ(levelUp->Param.TryGet<int>("level"), 5);
    EXPECT_EQ(levelUp->Param.TryGet<int>("gained"), 2);
    EXPECT_THAT(ProfileUtils::NewPlanes(), Contains("C03"));
    // The page is told at once, but the diamonds arrive only in the frames that follow, hence the
    // three steps before they are counted.
    EXPECT_EQ(player.Diamond(), 0);
    for (int i = 0; i < 3; ++i) engine.Step(0.03f);
    const int reward = CfgDataCollection::GetMiscCfgData().UpgradeRwdDmd;
    EXPECT_GT(reward, 0);
    EXPECT_EQ(player.Diamond(), reward);
    // Emptied so that a second showing would be noticed by the return of its "level" parameter.
    levelUp->Param.Clear();
    GameWatchdog::SeekEvent_PlayerUpgrade();
    EXPECT_FALSE(levelUp->Param.ContainsKey("level")) << "it was shown already";
}

/// He may have flown into a battle before he saw it.
TEST_F(RewardsTest, ANewLevelIsShownInTheNextSceneIfNotBefore) {
    Scenes::SetSource([](std::string_view) { return std::vector<Ref<SceneObject>>(); });
    GameWatchdog::PutEvent_PlayerUpgrade(7, 1);
    Scenes::Load("Level4");
    engine.Step(0.1f);
    // The event must outlive the change of scene: after Level4 has loaded it is still held and can
    // be found there.
    EXPECT_TRUE(GameWatchdog::HasEvent_PlayerUpgrade());
}

TEST_F(RewardsTest, TheProfileIsAskedForOnceAndAtOnceInTheHangar) {
    SentRequests sent;
    Scenes::SetSource([](std::string_view) { return std::vector<Ref<SceneObject>>(); });
    Scenes::Load("Level4", LoadMode::Additive);
    engine.Step(0.1f);
    // Left over from an earlier wait; putting the event has to remove it.
    SGData::Put("WaitServerResponse", true, SGData::DataScope::Game);
    GameWatchdog::PutEvent_RequestUpdateUserProfile();
    EXPECT_FALSE(SGData::HasKey("WaitServerResponse", SGData::DataScope::Game));
    // In Level4 putting the event sends nothing. The first seek sends the request and uses up the
    // event, so the second returns false.
    EXPECT_THAT(sent.Take(), IsEmpty());
    EXPECT_TRUE(GameWatchdog::SeekEvent_RequestUpdateUserProfile());
    EXPECT_FALSE(GameWatchdog::SeekEvent_RequestUpdateUserProfile());
    EXPECT_THAT(sent.Take(), ElementsAre("UpdateUserProfile"));

    Scenes::Unload("Level4");
    Scenes::Load("Level2_3D", LoadMode::Additive);
    engine.Step(0.1f);
    // With Level2_3D loaded the request goes out as soon as the event is put, without a seek.
    GameWatchdog::PutEvent_RequestUpdateUserProfile();
    EXPECT_THAT(sent.Take(), ElementsAre("* UpdateUserProfile"));
}
