/*
 * Follows paid events through their periods by setting the server time and loading records as the
 * server would send them. The open pages, the reminders and the building on the map are then
 * compared with what is expected. Requests are only collected, so a test plays the server's answer
 * itself with Load. The time has to be set before a record is loaded, because the pages work out
 * their state from both.
 */
#include <gmock/gmock.h>

#include "engine/ui/Graphic.h"
#include "engine/ui/HitTester.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/activities/CommonPayActivityCfgData.h"
#include "game/activities/CommonPayActivityProfile.h"
#include "game/activities/LimitedTimeActivityProfile.h"
#include "game/activities/pages/BattleActStageRwdBubble.h"
#include "game/activities/pages/PopPage_CLGSC.h"
#include "game/activities/pages/PopPage_CPA.h"
#include "game/basemap/buildings/PaidEventBuilding.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/UtilArgs.h"
#include "game/display/UIDataUtils.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/ServerTime.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

/// Uses the game's own tables and pages.
struct PaidEventsTest : PageFixture {
    // He owns only C01, which matters when a cup asks for another plane. The requests made during
    // the start are thrown away, so that tests see just their own.
    PaidEventsTest() {
        UserProfile::Inst()->id = 77;
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01"])");
        Wait();
        requests.Take();
    }

    // Loads the record of a single event and then sends the message of a changed profile, which is
    // how a page already open learns of it.
    static void Load(const char* event, const Json& record) {
        ProfileMgr::ActivityModeProfile().LoadProfile(Json(Json::Object{{event, record}}).Write());
        Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    }
};

// One row of a test: the time and the record to set, then what the page and the reminder should
// make of them.
struct Moment {
    const char* name;
    DateTime time;
    Json record;
    int state;
    bool isFree;
    bool reminds;
};

}  // namespace

TEST_F(PaidEventsTest, AChallengeIsFollowedThroughItsPeriod) {
    const auto& periods = CfgDataCollection::GetLimitedTimeActivityCfgData();
    // The times come from the table, so the rows below stay right when the calendar changes.
    const DateTime start = periods.GetPeriod(GameMode::CLG_SC, 2)->startTime,
                   end = periods.GetPeriod(GameMode::CLG_SC, 2)->endTime;
    // A run in the second period, joined once. That single joining is why the next one is no
    // longer free within this period.
    const auto run = [](int won, int lost, int received) {
        return Json::Object{{"st", 1},    {"prd", 2},    {"rpt", 1},
                            {"suc", won}, {"fai", lost}, {"rcv", received}};
    };
    SetServerTime(start.AddHours(-1));
    // The page is opened just once, and each row has to change it while it is shown.
    auto* page = PageMgr::ShowPopPage<PopPage_CLGSC>(GameMode::CLG_SC);
    // Five wins or three defeats end the run, and even a run without a win has its chest. An hour
    // after the end the chest can still be taken; after 25 hours nothing is left, not even with
    // four wins.
    for (const auto& [name, time, record, state, isFree, reminds] : std::vector<Moment>{
             {"announced", start.AddHours(-1), {}, EventPage::Announced, true, false},
             {"open", start.AddHours(1), {}, EventPage::CanJoin, true, false},
             {"again", start.AddHours(1), Json::Object{{"prd", 2}, {"rpt", 1}}, EventPage::CanJoin, false,
              false},
             {"joined", start.AddHours(1), run(0, 2, 0), EventPage::CanFight, false, false},
             {"a stage", start.AddHours(1), run(1, 2, 0), EventPage::CanFight, false, true},
             {"its reward taken", start.AddHours(1), run(1, 2, 2), EventPage::CanFight, false, false},
             {"complete", start.AddHours(1), run(5, 0, 62), EventPage::CanTake, false, true},
             {"defeated", start.AddHours(1), run(0, 3, 0), EventPage::CanTake, false, true},
             {"late", end.AddHours(1), run(0, 0, 0), EventPage::CanTake, true, true},
             {"too late", end.AddHours(25), run(4, 0, 0), EventPage::Finished, true, false},
         }) {
        SetServerTime(time);
        Load("CLG_SC", record);
        EXPECT_EQ(page->State, state) << name;
        EXPECT_EQ(page->IsFree, isFree) << name;
        // The profile names the event that owes him something, or Null if none does.
        EXPECT_EQ(ProfileMgr::LimitedTimeActivityProfile().NeedRemindReceive(),
                  reminds ? GameMode::CLG_SC : GameMode::Null)
            << name;
        // He can't close the page by its button as long as a chest waits.
        EXPECT_EQ(page->HideCloseBtn, state == EventPage::CanTake) << name;
    }
    // The last row left four wins in the record, but they belong to a period that is over.
    EXPECT_EQ(ProfileMgr::LimitedTimeActivityProfile().GetRecord(GameMode::CLG_SC).SuccessCnt(), 0);
}

TEST_F(PaidEventsTest, JoiningIsPaidForAndRewardsAreTakenFirst) {
    const DateTime start =
        CfgDataCollection::GetLimitedTimeActivityCfgData().GetPeriod(GameMode::CLG_BB, 2)->startTime;
    SetServerTime(start.AddHours(1));
    // He has joined once in this period, so joining again costs money.
    Load("CLG_BB", Json::Object{{"prd", 2}, {"rpt", 1}});
    auto* page = PageMgr::ShowPopPage<PopPage_CLGSC>(GameMode::CLG_BB);
    Wait();
    page->OnTapFight();
    page->OnTapReceive();
    page->OnTapJoin();  // the player has no money
    EXPECT_THAT(requests.Take(), IsEmpty());
    PageMgr::HideAllPopPage();
    Wait();

    // One diamond more than the price, so the rest shows that it was paid exactly once.
    UserProfile::Inst()->SetDiamond(page->JoinVal + 1);
    page = PageMgr::ShowPopPage<PopPage_CLGSC>(GameMode::CLG_BB);
    Wait();
    page->OnTapJoin();
    EXPECT_THAT(requests.Take(), ElementsAre("* JoinLTAct CLG_BB"));
    // The price is gone at once, though no record has come back yet.
    EXPECT_EQ(UserProfile::Inst()->Diamond(), 1);

    // Three defeats have ended the run, but a stage reward is still open. The tap must therefore
    // lead to the bubble and not yet to the chest.
    Load("CLG_BB", Json::Object{{"st", 1}, {"prd", 2}, {"rpt", 2}, {"suc", 3}, {"fai", 3}, {"rcv", 2}});
    page->OnTapReceive();
    Wait();
    auto* bubble =
        dynamic_cast<BattleActStageRwdBubble*>(PageMgr::GetPage("BattleActStageRwdBubble", nullptr, false));
    ASSERT_TRUE(bubble && bubble->Shown());
    EXPECT_TRUE(bubble->State);
    // A point near the corner, far from any button he might aim at, still hits the bubble.
    EXPECT_TRUE(HitTester::Find({10, 10})->Object()->IsChildOf(bubble->Object()))
        << "he can tap nothing else";
    bubble->OnTapSelf();
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveLTActStageReward CLG_BB 3"));
    Wait();
    // Stands for the server's answer that the stage reward is taken. Only now does the same tap
    // ask for the chest.
    Load("CLG_BB", Json::Object{{"st", 1}, {"prd", 2}, {"rpt", 2}, {"suc", 3}, {"fai", 3}, {"rcv", 10}});
    page->OnTapClose();
    page->OnTapReceive();
    Wait(0.5f);
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveLTActBoxReward CLG_BB"));
    EXPECT_TRUE(page->Shown()) << "he can join again";
}

TEST_F(PaidEventsTest, ACupAsksForItsPlanesAndLastsForItsHours) {
    const auto& periods = CfgDataCollection::GetCommonPayActivityCfgData();
    const DateTime monday(2026, 1, 5);
    // The cup is defined by seconds since Monday midnight and by its length, so the same table
    // entry serves each week.
    const DateTime start = monday.AddSeconds(periods.GetPeriod(ActMode::B_2v2)->offset),
                   end = start.AddSeconds(periods.GetPeriod(ActMode::B_2v2)->sustain);
    const auto run = [](const char* week, int won, int lost) {
        return Json::Object{{"st", 1}, {"wk", week}, {"rpt", 1}, {"suc", won}, {"fai", lost}};
    };
    const int grace = UtilArgs::Inst()->CloseDefer_CPA;
    SetServerTime(start);
    auto* page = PageMgr::ShowPopPage<PopPage_CPA>(ActMode::B_2v2);
    // Eight wins complete the run, seven don't. The chest can still be taken 100 seconds after the
    // end, but no longer once the full delay has passed. A run of an earlier week neither counts
    // nor makes this week's joining cost anything.
    for (const auto& [name, time, record, state, isFree, reminds] : std::vector<Moment>{
             {"open", start.AddHours(1), {}, EventPage::CanJoin, true, false},
             {"again", start.AddHours(1), Json::Object{{"wk", "2026-01-05"}, {"rpt", 1}}, EventPage::CanJoin,
              false, false},
             {"a new week", start.AddHours(1), run("2025-12-29", 1, 0), EventPage::CanJoin, true, false},
             {"joined", start.AddHours(1), run("2026-01-05", 7, 2), EventPage::CanFight, false, false},
             {"complete", start.AddHours(1), run("2026-01-05", 8, 2), EventPage::CanTake, false, true},
             {"defeated", start.AddHours(1), run("2026-01-05", 0, 3), EventPage::CanTake, false, true},
             {"late", end.AddSeconds(100), run("2026-01-05", 0, 0), EventPage::CanTake, false, true},
             {"too late", end.AddSeconds(grace), run("2026-01-05", 0, 0), EventPage::Finished, false, false},
             {"long ago", end.AddSeconds(100), run("2025-12-22", 0, 0), EventPage::Finished, true, false},
         }) {
        SetServerTime(time);
        Load("B_2v2", record);
        EXPECT_EQ(page->State, state) << name;
        EXPECT_EQ(page->IsFree, isFree) << name;
        EXPECT_EQ(ProfileMgr::CommonPayActivityProfile().GetNeedReceiveActMode(),
                  reminds ? ActMode::B_2v2 : ActMode::None)
            << name;
    }

    // The rows above ended after the closing time, so the clock has to go back into the cup's
    // hours.
    SetServerTime(start.AddHours(1));
    PageMgr::ShowPopPage("PopPage_ChestBalance");
    Load("B_2v2", run("2026-01-05", 2, 0));
    Wait(2);
    // He has joined and needs a plane, but the choice must wait until the other page is gone.
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_ChoosePlane")) << "while he sees what he has won";
    PageMgr::Hide("PopPage_ChestBalance");
    Wait(2);
    EXPECT_TRUE(PageMgr::IsPageActice("PopPage_ChoosePlane"));
    page->OnTapFight();
    EXPECT_TRUE(page->Shown()) << "without a plane";
    // The choice is stored first and then announced, for the page reads it when the message
    // arrives. B01 isn't among his own planes.
    LocalUserProfile::Inst()->SetChoosePlane_CommonPayActivity(PlaneCategory::B, "B01");
    Messenger::Broadcast(MessengerName::MSG_ConfirmChoosePlane);
    EXPECT_EQ(page->PlaneIcon, UIDataUtils::GetPlaneTexturePath("B01")) << "he may borrow it";
}

TEST_F(PaidEventsTest, TheMapShowsWhatIsOpenAndFirstWhatWaits) {
    const DateTime monday(2026, 1, 5);
    auto* arena = SceneObject::Create("Arena")->Add<UGUIMapBuilding_CommonPayActivity>();
    // At 01:00 on Monday nothing is open, at 11:00 the first cup is.
    SetServerTime(monday.AddHours(1));
    Load("B_2v2", {});
    // The building is refreshed by hand after each change of time or record.
    arena->RefreshUI();
    EXPECT_FALSE(arena->IsVisible);
    SetServerTime(monday.AddHours(11));
    arena->RefreshUI();
    EXPECT_TRUE(arena->IsVisible);
    EXPECT_EQ(arena->Icon, "Top_Bar_B");
    // 59 hours after Monday midnight is Wednesday at 11:00, when another cup is open.
    SetServerTime(monday.AddHours(2 * 24 + 11));
    arena->RefreshUI();
    EXPECT_EQ(arena->Icon, "Top_Bar_A");
    // A run of this week's earlier cup, which has closed by now. Its chest goes before the cup
    // that is open, and no time is shown for it.
    Load("B_2v2", Json::Object{{"st", 1}, {"wk", "2026-01-05"}});
    arena->RefreshUI();
    EXPECT_EQ(arena->Icon, "Top_Bar_B") << "it owes him a chest";
    EXPECT_EQ(arena->TimeLeft, "");
}
