/*
 * Plays the hangar scene from start to finish with simulated time and touches, and checks the
 * plane on the stand, the camera, the pages that open by themselves and the marks on buttons. The
 * fixture opens the real scene, logs a player in and closes the first news, so each test begins
 * with a bare main page and C01 on the stand. Most tests then change a record, announce it with a
 * profile message, step time and look at pages or requests. Log complaints are gathered all along,
 * and several tests demand that there were none.
 */
#include <gmock/gmock.h>

#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "game/Startup.h"
#include "game/chests/ChestWorkflows.h"
#include "game/chests/FreeChestCfgData.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/pages/PopPage_ChestBalance.h"
#include "game/chests/pages/PopPage_ChestOpen.h"
#include "game/common/Constant.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/common/SGData.h"
#include "game/config/CfgDataCollection.h"
#include "game/config/ExpDataMgr.h"
#include "game/config/GameFuncMgr.h"
#include "game/hangar/PlaneOffer.h"
#include "game/hangar/PlaneRecordMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/hangar/hall/CameraCloseUp.h"
#include "game/hangar/hall/Han.h"
#include "game/hangar/pages/AutoPopPageManager.h"
#include "game/hangar/pages/CloseUpPage.h"
#include "game/hangar/pages/HintMarks.h"
#include "game/hangar/pages/MainPage.h"
#include "game/hangar/pages/MainUIHintMgr.h"
#include "game/league/MedalRecordMgr.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/OAProfile.h"
#include "game/operations/pages/ActivityTargetsPage.h"
#include "game/operations/pages/OA_Activity.h"
#include "game/player/AwayNews.h"
#include "game/player/LocalUserProfile.h"
#include "game/player/ProfileImport.h"
#include "game/player/ProfileMgr.h"
#include "game/player/ProfileUtils.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/social/TeamPvpBonusRecordMgr.h"
#include "game/social/pages/SharePage.h"
#include "game/tutorial/TutorialMgr.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/pages/UGUIDialogPage.h"
#include "game/weapons/WeaponDiscountRecordMgr.h"
#include "game/weapons/pages/Main_Weapon.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/SentRequests.h"
#include "tests/game/ServerTime.h"
#include "tests/game/StepUntil.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

/// The hangar as the game opens it, for a player of level 5 with two planes. The test has a finger.
struct HangarTest : testing::Test {
    // The order matters: time and screen size are fixed before the scene opens, and the player is
    // logged in before his level and planes are set. The list of complaints is emptied before the
    // first frames, so it holds only what the running hangar reports. News closes the day's first
    // pages, which would otherwise lie over the hangar and take the strokes.
    HangarTest() {
        Time::Simulate();
        Screen::SetSize(1280, 720);
        Startup::Open("Level2_3D");
        UserProfile::Inst()->LogIn(77);
        UserProfile::Inst()->SetExp(0);
        UserProfile::Inst()->SetLevel(5);
        SGData::ForgetPlayer();  // he has seen that level
        PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "C02"])");
        complaints.clear();  // what was made before the scene may complain
        Wait(2);
        News();
    }
    // The screen size is shared by the whole program, so the next test must not inherit one that
    // was set here.
    ~HangarTest() override { Screen::Reset(); }

    void Wait(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f) engine.Step(0.05f);
    }
    /// Closes the pages that open by themselves, and returns their names in that order, or those of their
    /// tabs.
    std::vector<Text> News() {
        std::vector<Text> seen;
        // Each round lasts half a second. A page found in a round restarts the count, so the loop
        // ends after three more rounds without one, or after four if none ever came. Pages that
        // open one after another are thus all caught.
        for (int quiet = 0; quiet < 4; ++quiet) {
            for (const char* name : {"PopPage_NewerSign", "PopPage_SignIn", "PopPage_OA",
                                     "PopPage_FristPurchasePage", "PopPage_SeasonChest"}) {
                const AbstractPage* page = PageMgr::GetPage(name, nullptr, false);
                // A page that is still sliding in is not counted.
                if (!page || !page->IsFinishedBringIn()) continue;
                const AbstractPage* tab = page->CurrentShownTabPage();
                seen.push_back(tab ? tab->PageName() : name);
                quiet = 0;
            }
            // Closes other pop pages too, which then do not appear in the result.
            PageMgr::HideAllPopPage();
            Wait(0.5f);
        }
        return seen;
    }
    // One event and one frame of 0.02 s, so that the events of a gesture arrive in separate
    // frames.
    void Touch(InputKind kind, const Vector2& place) {
        Input::Feed({.kind = kind, .position = place});
        engine.Step(0.02f);
    }
    // Goes from the start to start + way in five equal moves: {-300, 20} gives steps of {-60, 4}.
    // With the touch and the release that is seven frames, or 0.14 s.
    void Stroke(const Vector2& from, const Vector2& way) {
        Touch(InputKind::TouchDown, from);
        for (int step = 1; step <= 5; ++step)
            Touch(InputKind::TouchMove, from + way * (static_cast<float>(step) / 5));
        Touch(InputKind::TouchUp, from + way);
    }
    // A stroke of no length. Two in a row take 0.28 s, quick enough for the double taps below.
    void Tap(const Vector2& place) { Stroke(place, {}); }

    // The plane on the stand, which may be one the player does not own. PlaneRecordMgr's current
    // plane is kept apart from it.
    static Text Shown() { return Han::Inst()->CurrentPlaneCode(); }
    static MainPage& Page() { return *dynamic_cast<MainPage*>(PageMgr::GetPage("MainPage")); }
    static float Distance() {
        return Vector3::Distance(Camera::Main()->Object()->Position(), Han::Inst()->stand->Position());
    }

    // The horizontal middle of the 1280 by 720 screen, a place where no button catches the touch.
    static constexpr Vector2 Middle{640, 400};

    // The order of these members counts. The list must exist before the listener that fills it,
    // and the listener before the engine, so that it hears the engine from its making to its end.
    // They are destroyed in the opposite order.
    std::vector<std::string> complaints;
    const LogNotes hear{complaints, LogNotes::Complaints};
    Engine engine;
    SentRequests requests;
};

}  // namespace

TEST_F(HangarTest, AStrokeBringsTheNextPlane) {
    EXPECT_EQ(Shown(), "C01");
    Stroke(Middle, {-300, 20});
    EXPECT_EQ(Shown(), "C02");
    EXPECT_EQ(PlaneRecordMgr::Inst()->CurrentPlane(), "C02");
    // The first stroke to the right returns to C01 and the second goes beyond the beginning, to
    // the last plane of category S2.
    Stroke(Middle, {300, 0});
    Stroke(Middle, {300, 0});
    const auto& best = Han::Inst()->GetDisplayPlanes(PlaneCategory::S2);
    EXPECT_EQ(Shown(), best.back()) << "the last one follows the first";
    EXPECT_EQ(PlaneRecordMgr::Inst()->CurrentPlane(), "C01") << "he has not bought the other";
    Stroke(Middle, {-300, 0});
    EXPECT_EQ(Shown(), "C01");

    // Mostly upward: 300 against 10 sideways, so it must not change the plane.
    Stroke(Middle, {10, 300});
    EXPECT_EQ(Shown(), "C01") << "up";
    TutorialMgr::Inst()->StartWork(TutorialStage::ChangeName);
    // The same stroke that worked above must do nothing during a lesson, and again nothing under
    // an open page.
    Stroke(Middle, {-300, 0});
    EXPECT_EQ(Shown(), "C01") << "he is being taught something";
    TutorialMgr::Inst()->StopWork();
    PageMgr::ShowPopPage("PopPage_PlaneInfo", {{"planeCode", "C01"}});
    Wait(1);
    Stroke(Middle, {-300, 0});
    EXPECT_EQ(Shown(), "C01") << "a page lies over the hangar";
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(HangarTest, EachDayBeginsWithItsRewardsAndNews) {
    const auto comeBack = [this] {
        Page().Object()->Get<AutoPopPageManager>()->AutoPop();
        return News();
    };
    // The constructor has already closed the pages of this day, so a second visit brings none.
    EXPECT_THAT(comeBack(), IsEmpty());
    const double tomorrow = TimeManager::InstAC()->ServerTime() + 86400;
    // The sums are in seconds and ResetServerTime takes milliseconds.
    TimeManager::InstAC()->ResetServerTime(tomorrow * 1000);
    Page().Object()->Get<AutoPopPageManager>()->AutoPop();
    while (!PageMgr::IsPageActice("PopPage_SignIn")) Wait(0.05f);
    // The page is destroyed while it opens, before the player could deal with it. It must
    // therefore come again at the next visit, as the first of the list below.
    PageMgr::GetPage("PopPage_SignIn")->Object()->DestroyNow();  // he leaves the hangar in this moment
    EXPECT_THAT(comeBack(), ElementsAre("PopPage_SignIn", "OA_Activity", "PopPage_FristPurchasePage"));
    EXPECT_THAT(comeBack(), IsEmpty());

    TimeManager::InstAC()->ResetServerTime((tomorrow + 86400) * 1000);
    // With the day before registered and a new version marked, other pages come: PopPage_NewerSign
    // in place of PopPage_SignIn, and the bulletin in place of the activities.
    ProfileMgr::RegisterRewardProfile().Register(tomorrow);
    ActivityManager::Inst()->RefreshAllData();
    SGData::Put(Constant::Mark_NewVersion, true, SGData::DataScope::Game);
    EXPECT_THAT(comeBack(), ElementsAre("PopPage_NewerSign", "OA_Bulletin", "PopPage_FristPurchasePage"));
}

TEST_F(HangarTest, AChestOfTheLastTeamOpensAsSoonAsHeIsThere) {
    // Any page over the hangar holds the message back, so one is opened before the bonus arrives.
    PageMgr::ShowPopPage("PopPage_PlaneInfo", {{"planeCode", "C01"}});
    Wait(1);
    requests.Take();
    // Loading alone shows nothing; the profile message is what makes the hangar look at the
    // record.
    TeamPvpBonusRecordMgr::Inst()->LoadTeamEtcFieldInUserprofileTable(R"({"ta": [3]})");
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    Wait(1);
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage")) << "he looks at something else";
    PageMgr::HideAllPopPage();
    // No new message is sent here: the hangar has to remember the bonus and show it once it is
    // uncovered.
    Wait(1.5f);
    ASSERT_TRUE(PageMgr::IsPageActice("ConfirmPage"));
    dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"))->OnTapClose();
    Wait(1);
    EXPECT_TRUE(PageMgr::IsPageActice("PopPage_ChestOpen"));
    EXPECT_THAT(requests.Take(), testing::Contains("* ReceiveTeamPvpBonus"));
    PageMgr::HideAllPopPage();
    // The record has not been loaded again, so this update must not bring the bonus back.
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    Wait(1.5f);
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage")) << "it comes once";
}

TEST_F(HangarTest, RewardsThatHeHasNotTakenInTimeComeOneAfterTheOther) {
    const char* earned =
        R"({"DailyShare": {"tm": 1, "amt": 1}, "BigFightRwd": {"id": 1010, "amt": {"K": 9}}})";
    ProfileMgr::OAProfile() = ReadRecord<OAProfile>(earned);
    requests.Take();
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"));
    // The third round has no title: the second part of the same activity is fetched without asking
    // again, so the dialog must stay closed and the request goes out alone. The requests end in 0
    // and 1 for the two parts.
    for (const auto& [activity, request] : {std::pair{"Photo of the day", "* ReceiveDailyShareRwd"},
                                            {"Gold rush", "* ReceiveBigFightRwd 1010 0"},
                                            {nullptr, "* ReceiveBigFightRwd 1010 1"}}) {
        Wait(1);
        EXPECT_EQ(dialog->Shown(), activity != nullptr);
        if (activity) {
            EXPECT_EQ(dialog->Title, activity);
            // Tapping twice while the dialog closes must still send just one request, which
            // ElementsAre checks below.
            for (int tap = 0; tap < 2; ++tap) dialog->OnTapClose();
            StepUntil(engine, [&] { return !dialog->Shown(); });
            Wait(0.1f);
        }
        EXPECT_THAT(requests.Take(), ElementsAre(request));
        // Plays the server's answer. It opens the page with the contents, and the next reward must
        // wait until that page is closed.
        ProfileImport::ImportData(Json::Object{{"_OARwd", R"({"JB": 5, "_tag": "earned"})"}});
        Wait(1);
        EXPECT_TRUE(PageMgr::IsPageActice("PopPage_ChestBalance"));
        // Only requests that begin with "* " are forbidden here; others may be sent at any time.
        EXPECT_THAT(requests.Take(), Not(Contains(testing::StartsWith("* ")))) << "he looks at it first";
        PageMgr::HideAllPopPage();
    }
    Wait(1);
    EXPECT_FALSE(dialog->Shown());
}

TEST_F(HangarTest, WhoGoesToATaskKeepsHisPlane) {
    // B01 is not the first plane of the list, so a fall back to the first one would show as C01.
    PlaneRecordMgr::Inst()->LoadOwnerPlanesRecord(R"(["C01", "B01"])");
    Han::Inst()->FocusPlane("B01");
    // A Monday at noon. Both activities of the loop must be on offer then, for only an entry that
    // is found in the list gets clicked.
    SetServerTime({2027, 1, 11, 12});
    for (const ActivityType type : {ActivityType::DailyFight, ActivityType::BigFight}) {
        PageMgr::ShowPopPage("PopPage_OA", {{"activeIndex", 1}});
        Wait(1);
        auto& list = dynamic_cast<OA_Activity&>(*PageMgr::GetPage("PopPage_OA")->CurrentShownTabPage());
        for (int i = 0; i < list.BtnList.Count(); ++i)
            if (list.BtnList.GetItem(i)->actType == type) list.BtnList.GetItem(i)->ClickItem();
        Wait(1);
        dynamic_cast<ActivityTargetsPage&>(*list.CurrentShownTabPage()).TargetList.GetItem(0)->ClickItem();
        Wait(1);
        EXPECT_FALSE(PageMgr::IsPageActice("PopPage_OA"));
        // Going to the task closes the page but must not put another plane on the stand.
        EXPECT_EQ(Shown(), "B01");
    }
}

TEST_F(HangarTest, WhatWasInAChestIsShownLaterWhenTheServerTookTooLong) {
    ChestWorkflows::Workflow_OpenChestReward([] { return 12; }, {});
    // No answer comes for eleven seconds, so the chest is tapped while still empty and the player
    // moves on to another page.
    Wait(11);
    dynamic_cast<PopPage_ChestOpen*>(PageMgr::GetPage("PopPage_ChestOpen"))->OnTapChest();
    PageMgr::ShowPopPage("PopPage_PlaneInfo", {{"planeCode", "C01"}});
    Wait(1);
    const auto isShown = [] { return PageMgr::IsPageActice("PopPage_ChestBalance"); };
    // The late contents arrive under an open page. They have to be kept until the hangar is
    // uncovered.
    ProfileImport::ImportData(Json::Object{{"TempChestContent", R"({"JB": 100, "LT": {"C01": 3}})"}});
    Wait(1);
    EXPECT_FALSE(isShown()) << "he looks at something else";
    PageMgr::HideAllPopPage();
    Wait(1);
    ASSERT_TRUE(isShown());
    // The two keys of the contents give one entry each.
    EXPECT_EQ(
        dynamic_cast<PopPage_ChestBalance*>(PageMgr::GetPage("PopPage_ChestBalance"))->BalanceList.Count(),
        2);
    PageMgr::HideAllPopPage();
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    Wait(1);
    EXPECT_FALSE(isShown()) << "it comes once";
}

TEST_F(HangarTest, WhatHasHappenedWithoutThePlayerIsToldOnce) {
    AwayNews::Inst()->Items = {
        {"MissedVictory", {}, {{"Medal", 5}}},
        {"MissedDesertion", {}, {{"Medal", -11}, {"ReputationScore", -10}}},
    };
    // Drops what the start has sent, so that the last check sees only the notices of these two
    // items.
    requests.Take();
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    auto* dialog = dynamic_cast<UGUIDialogPage*>(PageMgr::GetPage("ConfirmPage"));
    // One dialog shows the items in turn, each after the one before it is closed. Gains carry a
    // plus sign, and several changes of one item stand on separate lines.
    for (const char* changes : {"Medals: +5", "Medals: -11\nReputation: -10"}) {
        Wait(1);
        ASSERT_TRUE(dialog->Shown());
        EXPECT_EQ(dialog->SubMessage, changes);
        dialog->OnTapClose();
    }
    Wait(1);
    EXPECT_FALSE(dialog->Shown());
    // One notice for each closed dialog, so the server can forget exactly what was read.
    EXPECT_THAT(requests.Take(), ElementsAre("ReadAwayNews", "ReadAwayNews"));
}

/// He may have left a battle that goes on without him.
TEST_F(HangarTest, ALevelThatTheServerHasPaidIsShownAsSoonAsHeIsThere) {
    PageMgr::ShowPopPage("PopPage_PlaneInfo", {{"planeCode", "C01"}});
    Wait(1);
    // The lowest experience of level 8 lifts the player from level 5 at once.
    ProfileImport::ImportData(Json::Object{{"Exp", ExpDataMgr::Inst()->GetMinExp(8)}});
    Wait(1);
    const auto isShown = [] { return PageMgr::IsPageActice("PopPage_LevelUpPage"); };
    EXPECT_FALSE(isShown()) << "he looks at something else";
    PageMgr::HideAllPopPage();
    Wait(1.5f);
    EXPECT_TRUE(isShown());
    // Levels 6 to 8 must also bring planes that are new to him.
    EXPECT_THAT(ProfileUtils::NewPlanes(), Not(IsEmpty()));
    PageMgr::HideAllPopPage();
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    Wait(1.5f);
    EXPECT_FALSE(isShown());
}

TEST_F(HangarTest, AFreeGiftIsCountedAsSoonAsItIsReady) {
    const SceneObject& tasks = *Scenes::Find<Mark_DailyTaskAndAchievement>()->Object();
    // The mark is the last child of its button, so it is found by position and not by name.
    const auto isMarked = [&] { return tasks.Child(tasks.ChildCount() - 1)->IsActive(); };
    SetServerTime({2026, 1, 10, 12});  // a Saturday
    const int interval = CfgDataCollection::GetFreeChestCfgData().Interval();
    // The gift was last taken three seconds less than one interval ago, so it is ready in 3 s.
    // After the first wait of 1 s about two are missing; after 4 s more the time has passed.
    const double last = TimeManager::InstAC()->ServerTimestamp() - interval + 3;
    // The day has to be that of the clock set above. The contents of the chests are a text holding
    // JSON, not an object.
    ProfileMgr::FreeChestProfile() = ReadRecord<FreeChestProfile>(
        Json::Object{{"day", "2026-01-10"}, {"time", last}, {"chest", R"({"1": {"rwd": "T1:2"}})"}});
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    Wait(1);
    EXPECT_FALSE(isMarked());
    // No message is sent in between: the mark must follow the clock by itself.
    Wait(4);
    EXPECT_TRUE(isMarked());
}

TEST_F(HangarTest, ADotBringsItsPlaneAgainAndAgain) {
    // The second round clicks the dot that was clicked last. It must work again, because the
    // stroke has moved on to C03 since.
    for (int time = 1; time <= 2; ++time) {
        Page().PageIdxDots.GetItem(1)->ClickItem();
        EXPECT_EQ(Shown(), "C02") << time;
        Stroke(Middle, {-300, 0});
        EXPECT_EQ(Shown(), "C03");
    }
}

TEST_F(HangarTest, PlanesThatOnlyOwnersSeeComeFirst) {
    const auto planes = [] { return Han::Inst()->GetDisplayPlanes(PlaneCategory::C); };
    std::vector<Text> seen = planes();
    EXPECT_THAT(seen, Not(Contains("C06")));
    for (const char* plane : {"C06", "B301"}) PlaneRecordMgr::Inst()->AddPlaneAfterPurchaseSuccess(plane);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    // The bought plane goes to the front and the others keep their order. B301 belongs to category
    // B and must not show up here.
    seen.insert(seen.begin(), "C06");
    EXPECT_EQ(planes(), seen);
    // Changing the category puts its first plane on the stand, which is now the one that only
    // owners see.
    Messenger::Broadcast(MessengerName::MSG_ChangeCategory, PlaneCategory::B);
    EXPECT_EQ(Shown(), "B301");
    // A category without planes to show gives an empty list, not an error.
    EXPECT_THAT(Han::Inst()->GetDisplayPlanes(PlaneCategory::X4), IsEmpty());
}

TEST_F(HangarTest, ThePageTellsOfThePlane) {
    struct Case {
        const char* plane;
        PlaneState state;
    };
    // One plane for each state. B02 stays last because the price and the tabs checked after the
    // loop belong to it.
    for (const auto& [plane, state] :
         {Case{"C02", PlaneState::Owner}, {"C03", PlaneState::CanBuy}, {"B02", PlaneState::Locked}}) {
        Han::Inst()->FocusPlane(plane);
        EXPECT_EQ(Page().CurrentPlane, plane);
        EXPECT_EQ(Page().CurPlaneState, static_cast<int>(state)) << plane;
        EXPECT_GT(Page().AttrList.Count(), 1) << plane;
    }
    EXPECT_EQ(Page().LaterPrice->CostValue, "7,000") << "what the locked one will cost";
    Page().LaterPrice->Show("B301");
    EXPECT_FALSE(Page().LaterPrice->CostActive) << "what is only given has no price";
    auto& tabs = Page().PlaneCategoryList;
    EXPECT_EQ(tabs.GetItem(0)->category, PlaneCategory::S2);
    auto& classB = *tabs.GetItem(3);
    // The fourth tab is that of class B, selected because B02 is on the stand. The fifth is class
    // C, so the click below brings C01.
    EXPECT_TRUE(classB.Selected);
    EXPECT_EQ(Page().PageIdxDots.Count(), 6);

    tabs.GetItem(4)->ClickItem();
    EXPECT_EQ(Shown(), "C01");
    EXPECT_FALSE(classB.Selected);
    Page().PageIdxDots.GetItem(1)->ClickItem();
    EXPECT_EQ(Shown(), "C02");
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(HangarTest, WhoComesFromTheWorkshopSeesABetterPlane) {
    // Joins all shown values into one text, so a change in any of them is noticed.
    const auto strength = [] {
        std::string values;
        for (int i = 0; i < Page().AttrList.Count(); ++i)
            values += Page().AttrList.GetItem(i)->AttrVal->Str();
        return values;
    };
    const std::string before = strength();
    PageMgr::ShowBaseTabPage("MainPage", "PopPage_Alteration");
    Wait(1);
    // Loaded while the workshop covers the main page, and without a message. Closing the workshop
    // is what has to bring the new values.
    TechRecordMgr::Inst()->LoadTechnologyRecord(R"({"C01": {"1": 3, "2": 3, "3": 3, "4": 3}})");
    Page().CurrentShownTabPage()->Hide();
    EXPECT_NE(strength(), before);
}

TEST_F(HangarTest, NewPlanesAreMarkedUntilHeLooksAtThem) {
    const auto news = [] { return Page().PlaneCategoryList.GetItem(4)->SubscriptValue.Value; };
    EXPECT_EQ(news(), 1);
    auto& dots = Page().PageIdxDots;
    // The dots follow the planes of the category, so place 2 is C03, the only new one at level 5.
    for (int i = 0; i < dots.Count(); ++i) EXPECT_EQ(dots.GetItem(i)->IsNew, i == 2) << i;
    LocalUserProfile::Inst()->AddNewUnlockPlane({"C03"});
    Han::Inst()->FocusPlane("C03");
    // The first look tells that the plane is new and at the same time takes its marks away from
    // tab and dot. The second look below finds nothing new.
    EXPECT_TRUE(Page().NewUnlockPlane);
    EXPECT_EQ(news(), 0);
    EXPECT_FALSE(dots.GetItem(2)->IsNew);
    Han::Inst()->FocusPlane("C03");
    EXPECT_FALSE(Page().NewUnlockPlane);
}

TEST_F(HangarTest, ASaleOfWeaponsIsMarkedUntilHeLooksAtThem) {
    const SceneObject& missile = *Page().Object()->Find("Weapons/Missile");
    const auto isMarked = [&] { return missile.Child(missile.ChildCount() - 1)->IsActive(); };
    // A Saturday, in the week that begins on Monday, 2026-12-21. The two dates must stay in one
    // week, or the sale would not be running.
    SetServerTime({2026, 12, 26, 12});
    WeaponDiscountRecordMgr::Inst()->BeginWeek("2026-12-21", "t1", "C3", "M3");
    // No message announces the sale, so the wait has to be long enough for the mark to look again
    // by itself.
    Wait(1.2f);
    EXPECT_TRUE(isMarked());
    Page().ClickWeapon(Main_Weapon::Missiles);
    Wait(0.5f);
    // Opening the weapons is enough to count as a look, even when nothing is bought.
    dynamic_cast<Main_Weapon&>(*Page().CurrentShownTabPage()).OnTapBack();
    Wait(1.2f);
    EXPECT_FALSE(isMarked());
}

TEST_F(HangarTest, TheNewLaboratoryIsMarkedUntilHeOpensIt) {
    UserProfile::Inst()->SetLevel(GameFuncMgr::LabLimit());
    // A bare button made for the test, so its only child is the one that the mark adds, and
    // Child(0) finds it.
    SceneObject* button = Rectangle::Create("Button", PageMgr::UIParent())->Object();
    auto* mark = button->Add<Mark_Equipment>();
    Wait(0.1f);
    EXPECT_FALSE(button->Child(0)->IsActive());
    LocalUserProfile::Inst()->SetIsNewUnlockLab(true);
    // Setting the flag does not refresh the mark. It is told of a profile update here and of a
    // click below, and the click clears the news.
    mark->Handle(UIMark::RefreshType::UserProfileUpdate);
    Wait(0.1f);
    EXPECT_TRUE(button->Child(0)->IsActive());
    mark->Handle(UIMark::RefreshType::Click);
    Wait(0.1f);
    EXPECT_FALSE(button->Child(0)->IsActive());
}

TEST_F(HangarTest, APlaneWithoutAModelLeavesTheLastOneOnTheStand) {
    // FocusPlane must find the new model before it gives up the old one. If it cleared the stand
    // first, the throw would leave it empty and the plane code wrong.
    EXPECT_ANY_THROW(Han::Inst()->FocusPlane("Z99"));
    EXPECT_EQ(Shown(), "C01");
    EXPECT_TRUE(Han::Inst()->stand->GetInChildren<PlayerPlaneTemplateHierarchyKeeper>());
}

TEST_F(HangarTest, MoneyIsCountedUp) {
    UserProfile::Inst()->SetGold(1000);
    Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    // Halfway the number has to lie strictly between 0 and 1000. After 1.1 s in all it must have
    // arrived exactly, with no rest left by rounding.
    Wait(0.5f);
    EXPECT_GT(Page().Gold, 0);
    EXPECT_LT(Page().Gold, 1000);
    Wait(0.6f);
    EXPECT_EQ(Page().Gold, 1000);
}

TEST_F(HangarTest, OnlyHisOwnPlanesFly) {
    // The player can look at C03 but does not own it, so the way to the map must stay closed.
    Han::Inst()->FocusPlane("C03");
    Page().ShowGameModePage();
    Wait(1);
    EXPECT_TRUE(PageMgr::IsPageActice("MainPage"));
    EXPECT_FALSE(PageMgr::IsPageActice("MapUIPage"));
}

TEST_F(HangarTest, ABubbleTellsOfEventsUntilHeGoesToTheMap) {
    SceneObject* map = Page().Object()->Find("Bottom/Btns/Map");
    // The bubble is decided when the button is switched on, so the button is switched off and on
    // before each look.
    const auto isTold = [&] {
        map->SetActive(false);
        map->SetActive(true);
        return map->Find("NewEventBubble")->IsActive();
    };
    // In seconds: 1797854400 / 86400 = 20808.5 days, which is noon UTC. Adding 3 * 86400 gives
    // noon on Thursday.
    const double monday = 1797854400;  // at noon, when Colonel Sato is there
    TimeManager::InstAC()->ResetServerTime(monday * 1000);
    EXPECT_FALSE(isTold()) << "he can't fight there yet";
    // These medals open the event to him, so the same moment now has news to tell.
    MedalRecordMgr::Inst()->LoadRecord(R"({"best": {"T": 400, "max": 400}})");
    EXPECT_TRUE(isTold());
    Han::Inst()->FocusPlane("C03");
    map->Get<Mark_NewActivity>()->OnPointerClick({});
    EXPECT_TRUE(isTold()) << "the plane is not his, so he stays here";
    Han::Inst()->FocusPlane("C01");
    // The click counts only when he can really go. It silences this visit of the colonel but not
    // the next.
    map->Get<Mark_NewActivity>()->OnPointerClick({});
    EXPECT_FALSE(isTold());
    TimeManager::InstAC()->ResetServerTime((monday + 3 * 86400) * 1000);
    EXPECT_TRUE(isTold()) << "the colonel is back on Thursday";
}

TEST_F(HangarTest, InTheCloseUpTheFingerTurnsTheView) {
    const float rest = Distance();
    // Angles may pass from 359 to 0, so they are compared through DeltaAngle and not subtracted.
    const auto yaw = [] { return Camera::Main()->Object()->Angles().y; };
    Tap(Middle);
    Tap(Middle);
    Wait(1);
    EXPECT_TRUE(PageMgr::IsPageActice("CloseUpPage"));
    EXPECT_LT(Distance(), rest - 3);

    const float before = yaw();
    // A fifth of the screen's width must turn the view by more than 20 degrees during the stroke
    // itself. What follows after the release is checked separately.
    Stroke(Middle, {256, 0});
    const float turned = DeltaAngle(before, yaw());
    EXPECT_GT(turned, 20);
    Wait(0.3f);
    EXPECT_GT(DeltaAngle(before, yaw()), turned) << "it glides on";
    // Far more than the view can tilt, so the lower limit is surely reached.
    for (int i = 0; i < 6; ++i) Stroke(Middle, {0, 350});
    EXPECT_GT(Camera::Main()->Object()->Position().y, 0) << "never below the floor";
    // The strokes that change planes in the hangar only turn the view here.
    EXPECT_EQ(Shown(), "C01");

    Tap(Middle);
    Tap(Middle);
    Wait(1);
    EXPECT_TRUE(PageMgr::IsPageActice("MainPage"));
    // The camera must come back to where it was, whatever turning and gliding came before.
    EXPECT_NEAR(Distance(), rest, 0.01f);
    EXPECT_NEAR(DeltaAngle(yaw(), 0), 0, 0.01f);
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(HangarTest, TheWidestPlaneFitsBetweenItsPanelAndItsWeapons) {
    constexpr float HalfWidest = 8.2f;
    // From 4:3 at 1024 by 768 to more than 2:1 at 1560 by 720. On the narrow screen the panels
    // take the most room.
    for (const auto& [width, height] : {std::pair(1280, 720), {1024, 768}, {1560, 720}}) {
        Screen::SetSize(width, height);
        Wait(0.2f);
        // Gives the edge of a panel as a share of the page's width, 0 at the left and 1 at the
        // right. Corner 0 lies on the left side and corner 2 on the right. WorldToViewport gives
        // the same kind of share, so the two can be compared as long as the page fills the screen.
        const auto edge = [](const char* part, size_t corner) {
            const Rectangle& page = Rectangle::Of(Page());
            const auto whole = page.WorldCorners();
            const auto own = Rectangle::Of(Page().Object()->Find(part))->WorldCorners();
            return (own[corner].x - whole[0].x) / (whole[2].x - whole[0].x);
        };
        const auto seen = [](float side) {
            const Vector3 place = Han::Inst()->stand->Position() + Vector3::Right * side;
            return Camera::Main()->WorldToViewport(place).x;
        };
        // The left wing tip, 8.2 to the left of the stand, must lie right of the plane's panel,
        // and the right tip must end before the weapons begin.
        EXPECT_GT(seen(-HalfWidest), edge("Plane", 2)) << width;
        EXPECT_LT(seen(HalfWidest), edge("Weapons", 0)) << width;
    }
}

TEST_F(HangarTest, TheViewTurnsEquallyFarAtAnyFrameRate) {
    CameraCloseUp::Inst()->Action();
    Wait(1);
    // Moves the finger at 600 per second whatever the rate, until 250 are reached. At 12 frames
    // per second that is five moves of 50, at 144 about sixty of 4.17, and both take some 0.42 s.
    // Then the view glides for one second, so that the glide is compared too.
    const auto turn = [this](float rate) {
        float way = 0;
        const auto touch = [&](InputKind kind) {
            Input::Feed({.kind = kind, .position = Middle + Vector2(way, 0)});
            engine.Step(1 / rate);
            return Camera::Main()->Object()->Angles().y;
        };
        // Taken after the touch has landed, so a rest of movement from an earlier turn is not
        // counted.
        const float before = touch(InputKind::TouchDown);
        while (way < 250) way += 600 / rate, touch(InputKind::TouchMove);
        touch(InputKind::TouchUp);
        for (float passed = 0; passed < 1; passed += 1 / rate) engine.Step(1 / rate);
        return DeltaAngle(before, Camera::Main()->Object()->Angles().y);
    };
    const float slow = turn(12);
    // Makes sure that the view turned at all; otherwise two motionless runs would agree.
    EXPECT_GT(slow, 40);
    EXPECT_NEAR(turn(144), slow, 1);
}

TEST_F(HangarTest, TheNextTapBringsTheHiddenButtonsBack) {
    CameraCloseUp::Inst()->Action();
    Wait(1);
    auto& page = *dynamic_cast<CloseUpPage*>(PageMgr::GetPage("CloseUpPage"));
    SceneObject* buttons = page.UIGos.front();
    // Switches from the plane's own turning to the finger, which is checked below once the buttons
    // are hidden.
    page.OnTapSwitch();
    page.ClickHideUI();
    EXPECT_FALSE(buttons->IsActive());
    EXPECT_FALSE(Han::AutoRotate()) << "the finger turns the plane now";
    // With hidden buttons a tap has one task, to bring them back.
    Tap(Middle);
    Wait(0.5f);
    EXPECT_TRUE(buttons->IsActive());

    page.ClickHideUI();
    // Escape must do the same as the tap and no more: it may neither leave the close-up nor ask
    // whether to quit.
    for (const InputKind kind : {InputKind::KeyDown, InputKind::KeyUp})
        Input::Feed({.kind = kind, .text = "Escape"}), engine.Step(0.02f);
    Wait(0.5f);
    EXPECT_TRUE(buttons->IsActive());
    EXPECT_FALSE(PageMgr::IsPageActice("ConfirmPage"));
    EXPECT_TRUE(CameraCloseUp::Inst()->IsCloseUp);
}

TEST_F(HangarTest, HeTakesPhotosOfHisOwnPlanes) {
    CameraCloseUp::Inst()->Action();
    Wait(1);
    auto& page = *dynamic_cast<CloseUpPage*>(PageMgr::GetPage("CloseUpPage"));
    // The plane that is not his comes first. In the other order the share page would still be open
    // from the photo of C02 and hide a wrong success.
    for (const auto& [plane, isHis] : {std::pair("C03", false), {"C02", true}}) {
        Han::Inst()->FocusPlane(plane);
        // Two quick taps must give one photo page and no complaint.
        for (int tap = 0; tap < 2; ++tap) page.ClickCapture();
        Wait(1);
        ASSERT_EQ(PageMgr::IsPageActice("SharePage"), isHis);
    }
    const auto& shared = *dynamic_cast<SharePage*>(PageMgr::GetPage("SharePage"));
    const Texture* photo = shared.picture->Texture();
    ASSERT_TRUE(photo);
    // The photo has the full size of the screen set in the constructor.
    EXPECT_EQ(std::pair(photo->Width(), photo->Height()), std::pair(1280, 720));
    EXPECT_THAT(complaints, IsEmpty());
}

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>

// The pages live on after the scene they covered is gone. Built only with the address sanitizer,
// which would stop the test if a page touched a destroyed part of the hangar in the second that
// follows.
TEST_F(HangarTest, PagesThatCoverItMayOutliveIt) {
    for (const char* page : {"PopPage_Alteration", "Main_Weapon"}) PageMgr::ShowPopPage(page);
    Wait(1);
    Scenes::Load("Pages");  // as "Reload" does
    Wait(1);
    EXPECT_FALSE(Han::Exist());
    EXPECT_THAT(complaints, IsEmpty());
}

TEST_F(HangarTest, AtRestItAllocatesNothing) {
    Wait(3);
    AwaitOthers();  // pictures that are still being prepared
    Wait(0.1f);
    // Static because the hooks are plain function pointers, so their lambdas cannot capture local
    // variables.
    static bool counts;
    static size_t allocations;
    counts = true;
    allocations = 0;
    // The hooks stay installed for the rest of the program, so the flag and not their removal ends
    // the counting. While it is false each allocation adds 0.
    __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t) { allocations += counts; },
                                              [](const volatile void*) {});
    for (int frame = 0; frame < 10; ++frame) engine.Step(0.02f);
    // Switched off before the check, whose own allocations would otherwise be counted.
    counts = false;
    EXPECT_EQ(allocations, 0);
}
#endif
