/*
 * Checks the activities, daily rewards, bulletins and announcements as a player sees them while
 * the server's clock moves on. Most tests open a page once, change the time or a profile, wait and
 * look at the same page again, so they cover how open pages refresh themselves. The fixture begins
 * at noon on 24 December 2026, and the dates expected later follow from that day. Requests are
 * recorded by name, and a test that needs the server's answer writes the profile itself. The last
 * two tests need no page, only an engine.
 */
#include <gmock/gmock.h>

#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/operations/ActivityManager.h"
#include "game/operations/AnnouncementManager.h"
#include "game/operations/BulletinProfile.h"
#include "game/operations/FestivalColorSchemeMgr.h"
#include "game/operations/MiscResProfile.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/operations/pages/ActivityTargetsPage.h"
#include "game/operations/pages/LoginRewardsTab.h"
#include "game/operations/pages/OARewardBubble.h"
#include "game/operations/pages/OA_Activity.h"
#include "game/operations/pages/OA_Bulletin.h"
#include "game/operations/pages/PopPage_NewerSign.h"
#include "game/operations/pages/PopPage_SignIn.h"
#include "game/player/ProfileMgr.h"
#include "game/player/UserProfile.h"
#include "game/ui/pages/PageMgr.h"
#include "tests/game/PageFixture.h"
#include "tests/game/ServerTime.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

namespace {

struct ActivitiesTest : PageFixture {
    ActivitiesTest() {
        UserProfile::Inst()->id = 7;
        SetServerTime({2026, 12, 24, 12});
    }
    template <class Tab>
    Tab& Open(int index) {
        // Index 1 is the tab with the activities, index 2 the one with the bulletins. The cast to
        // a reference throws if another tab is shown, so a wrong index ends the test here.
        PageMgr::ShowPopPage("PopPage_OA", {{"activeIndex", index}});
        Wait(0.5f);
        return dynamic_cast<Tab&>(*PageMgr::GetPage("PopPage_OA")->CurrentShownTabPage());
    }
    static std::vector<ActivityType> Listed(const OA_List& list) {
        std::vector<ActivityType> types;
        for (int i = 0; i < list.BtnList.Count(); ++i) types.push_back(list.BtnList.GetItem(i)->actType);
        return types;
    }
};

}  // namespace

TEST_F(ActivitiesTest, ComeAndGoWhileThePageIsOpen) {
    const auto& list = Open<OA_Activity>(1);
    EXPECT_EQ(Listed(list).at(0), ActivityType::Overview);
    EXPECT_EQ(list.CurrentShownTabPage()->PageName(), "Activity_Overview");
    EXPECT_THAT(Listed(list), Not(Contains(ActivityType::WeekendGratia)));
    EXPECT_EQ(ActivityManager::Inst()->GetActivityTime(ActivityType::Overview), "18/12/2026 – 27/12/2026");

    SetServerTime({2026, 12, 27, 12});  // the next day brings the weapons' sale
    // The page isn't opened again. It has to notice the new time by itself within these 3.5
    // seconds.
    Wait(3.5f);
    EXPECT_THAT(Listed(list), Contains(ActivityType::WeekendGratia));
    EXPECT_EQ(list.CurrentShownTabPage()->PageName(), "Activity_Overview") << "what he reads stays";
    // The period's last day is the 27th. The entry has to be gone although midnight is still half
    // a minute away, and the selection then moves to the first entry left.
    SetServerTime({2026, 12, 27, 23, 59, 30});
    Wait(3.5f);
    EXPECT_THAT(Listed(list), Not(Contains(ActivityType::Overview)));
    EXPECT_TRUE(list.BtnList.GetItem(0)->Selected);
    EXPECT_NE(list.CurrentShownTabPage()->PageName(), "Activity_Overview");
}

TEST_F(ActivitiesTest, APageGoesOnWithTheNextPeriod) {
    SetServerTime({2027, 1, 12, 20});
    const auto& list = Open<OA_Activity>(1);
    for (int i = 0; i < list.BtnList.Count(); ++i)
        if (list.BtnList.GetItem(i)->actType == ActivityType::BigFight) list.BtnList.GetItem(i)->ClickItem();
    Wait(0.5f);
    const auto& page = dynamic_cast<ActivityTargetsPage&>(*list.CurrentShownTabPage());
    // A reference to the text of the row, not a copy. The second check reads through it, so it
    // asks that the open page updates this very row when the period changes.
    const auto& task = page.TargetList.GetItem(0)->ProgressStr;
    EXPECT_EQ(task, "0/2");
    SetServerTime({2027, 1, 13, 1});
    Wait(3.5f);
    EXPECT_EQ(task, "0/10");
}

TEST_F(ActivitiesTest, AreNewUntilHeLooksAtThem) {
    ActivityManager& activities = *ActivityManager::Inst();
    const auto gifts = [&] { return activities.GetMarkCount(ActivityType::DailyPeriod, 1); };
    SetServerTime({2026, 12, 24, 13});
    EXPECT_EQ(gifts(), 1) << "one for lunch";
    // Marks belong to a type and a period id together, which is why both are passed.
    activities.MarkNewActivityViewed(ActivityType::DailyPeriod, 1);
    SetServerTime({2026, 12, 24, 15});
    EXPECT_EQ(gifts(), 0);

    const auto mark = [&](int id) { return activities.GetMarkCount(ActivityType::Overview, id); };
    // Marking has no effect yet, as the next check still counts 1. The mark goes only when the
    // page has been opened and shows this activity.
    activities.MarkNewActivityViewed(ActivityType::Overview, 1);  // nobody has shown it yet
    EXPECT_EQ(mark(1), 1);
    Open<OA_Activity>(1);
    EXPECT_EQ(mark(1), 0);
    EXPECT_EQ(mark(2), 1) << "another period";
    // Marks are kept per player. Once the id has changed and the records held for player 7 are
    // forgotten, the mark he has cleared is there again.
    UserProfile::Inst()->id = 8;
    PlayerRecords::Forget();
    EXPECT_EQ(mark(1), 1) << "another player";
}

TEST_F(ActivitiesTest, TheDaysRewardIsTakenWithOneTap) {
    // Stands for the server's answer: the record replaces the profile, and the broadcast makes an
    // open page read it again.
    const auto have = [](const char* record) {
        ProfileMgr::SignInRewardProfile() = ReadRecord<SignInRewardProfile>(record);
        Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    };
    have(R"({"day": 2, "week": "2026-12-21"})");
    auto& tab = dynamic_cast<Activity_SignReward&>(*Open<OA_Activity>(1).ShowTabPage("Activity_SignReward"));
    tab.OnTapGo();
    Wait(0.5f);
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_OA"));
    auto& page = dynamic_cast<PopPage_SignIn&>(*PageMgr::GetPage("PopPage_SignIn"));
    // One character per card: x for taken, ! for ready to be taken, a dot for neither.
    const auto days = [&] {
        std::string states;
        for (int i = 0; i < page.ItemList.Count(); ++i) {
            const SignInItem& card = *page.ItemList.GetItem(i);
            states += card.CheckMark ? 'x' : card.CanReceive ? '!' : '.';
        }
        return states;
    };
    // Two rewards are taken, so the third is ready, although 24 December is the fourth day of that
    // week. Rewards follow the number taken, not the weekday.
    EXPECT_EQ(days(), "xx!....");
    // Day 4 isn't ready, day 3 is, and the second tap on 3 comes too late. With the button after
    // them, four attempts send one request.
    for (const int day : {4, 3, 3}) page.ItemList.GetItem(day - 1)->ClickItem();
    page.OnTapSign();
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveSignInRwd 3"));
    EXPECT_EQ(days(), "xxx....");

    page.Hide();
    Wait(0.5f);
    // A Monday, so the record with the week of 21 December is out of date and the page asks for a
    // new one as it opens.
    SetServerTime({2026, 12, 28, 12});
    PageMgr::ShowPopPage<PopPage_SignIn>();
    EXPECT_THAT(requests.Take(), ElementsAre("* RefreshSignInRwd"));
    EXPECT_EQ(days(), "xxxxxxx") << "nothing can be taken before the answer";
    // Without "day" in the record nothing counts as taken, so the first card is ready.
    have(R"({"week": "2026-12-28"})");
    EXPECT_EQ(days(), "!......");
}

TEST_F(ActivitiesTest, ThePageOfTheFirstDaysClosesWhenTheyAreOver) {
    // Registered on the 15th, the player is at the ninth day after it on 24 December, which is the
    // last one with rewards. The 25th is the tenth, and the open page must close by itself.
    ProfileMgr::RegisterRewardProfile().Register(TimeManager::GetUnixTimeStamp({2026, 12, 15, 12}));
    ActivityManager::Inst()->RefreshAllData();
    PageMgr::ShowPopPage<PopPage_NewerSign>();
    Wait(3.5f);
    EXPECT_TRUE(PageMgr::IsPageActice("PopPage_NewerSign"));
    SetServerTime({2026, 12, 25, 8});
    Wait(3.5f);
    EXPECT_FALSE(PageMgr::IsPageActice("PopPage_NewerSign")) << "it can't say what is true any more";
}

TEST_F(ActivitiesTest, ABulletinPaysOnceAndDisappearsADayLater) {
    auto& list = Open<OA_Bulletin>(2);
    ActivityBtnModel& gift = *list.BtnList.GetItem(2);
    // The ids are copied here because the profile is asked for them at the end, after the time has
    // moved on.
    const int plain = list.BtnList.GetItem(0)->actId, paying = gift.actId;
    EXPECT_EQ(list.LayoutIdx, OA_Bulletin::Notice);
    EXPECT_EQ(list.BtnList.GetItem(0)->MarkCnt, 0) << "he reads it";
    list.OnTapButton();
    EXPECT_THAT(requests.Take(), IsEmpty());

    gift.ClickItem();
    EXPECT_EQ(list.LayoutIdx, OA_Bulletin::Reward);
    EXPECT_GT(list.RwdVal, 0);
    // Reading clears the mark of a plain notice, but a bulletin with a reward keeps it until the
    // reward is taken.
    EXPECT_EQ(gift.MarkCnt, 1) << "it still pays";
    for (int tap = 0; tap < 2; ++tap) list.OnTapButton();
    EXPECT_THAT(requests.Take(), ElementsAre("* CheckBulletin " + std::to_string(paying)));
    EXPECT_FALSE(list.IsChecked);
    EXPECT_EQ(gift.MarkCnt, 0);

    const auto isShown = [](int bulletin) {
        // Counts the matches and wants exactly one, so a bulletin listed twice fails as well as a
        // missing one.
        return std::ranges::count(ProfileMgr::BulletinProfile().GetAllNeedDisplayBulletin(), bulletin,
                                  [](const BulletinCfgItem* shown) { return shown->id; }) == 1;
    };
    // The reward was taken at noon on the 24th. After 23 hours the bulletin is still shown, after
    // 25 it is gone, while the plain one stays although it has been read.
    SetServerTime({2026, 12, 25, 11});
    EXPECT_TRUE(isShown(paying));
    SetServerTime({2026, 12, 25, 13});
    EXPECT_FALSE(isShown(paying));
    EXPECT_TRUE(isShown(plain));
}

TEST_F(ActivitiesTest, ShowAndExplainTheirRewards) {
    UIBinding::Collection<ActivityRewardModel> models;
    // Four entries go in first and three afterwards. A count of 3 shows that the second call
    // replaces the rows and leaves none of the old ones behind.
    ActivityManager::GetActivityRewardModel("R-JB:1,R-JB:1,R-JB:1,R-JB:1", models);
    ActivityManager::GetActivityRewardModel("R-ZS:100,LT-ID-C01:3,DD-DDM3:8", models);
    ASSERT_EQ(models.Count(), 3);
    EXPECT_EQ(models.GetItem(0)->Amount, "x100");
    EXPECT_FALSE(models.GetItem(0)->HasCat);
    EXPECT_TRUE(models.GetItem(1)->HasCat);
    EXPECT_EQ(models.GetItem(2)->IconEuler.Value, Vector3(0, 0, 60));

    // Gives the title of the reward's bubble, or a null Text if no such bubble is shown. The
    // bubble is hidden again with time to go, so that the next reward doesn't find the old one
    // still there.
    const auto explain = [&](const char* reward) -> Text {
        ActivityManager::ShowOARewardBubble(reward, {}, {100, 100});
        Wait(0.5f);
        auto* bubble = dynamic_cast<OARewardBubble*>(PageMgr::GetPage("OARewardBubble", nullptr, false));
        if (!bubble || !bubble->Shown()) return nullptr;
        bubble->Hide();
        Wait(0.5f);
        return bubble->Title;
    };
    for (const char* reward :
         {"R-JB:5", "R-XP:2", "R-AX:1", "MK-LV:2", "MK-ID-P1:2", "LJ-LV-2:4", "LJ-ID-C1:4", "LT-LV-B:3",
          "LT-ID-C01:3", "DD-DDM3:8", "JP-JPC2:9", "CKey:2", "VIP-3:1", "E-E_2:1"})
        EXPECT_NE(explain(reward), "") << reward;
    // The player owns 5 while the reward offers 2, so the text below must come from what he has
    // and not from the offer.
    MiscResProfile::Inst()->LoadProfile(R"({"_R-Firework": 5})");
    ActivityManager::ShowOARewardBubble("_R-Firework:2", {}, {100, 100});
    Wait(0.5f);
    auto& bubble = dynamic_cast<OARewardBubble&>(*PageMgr::GetPage("OARewardBubble"));
    EXPECT_EQ(bubble.Own, "You have 5");
    bubble.Hide();
    Wait(0.5f);
    // A chest opens another page, so explain finds no OARewardBubble and gives the null Text.
    EXPECT_EQ(explain("BX-12:1"), Text());
    EXPECT_TRUE(PageMgr::IsPageActice("PopPage_Bubble")) << "a chest shows what is in it";
}

TEST(FestivalColorsTest, ReadsColorsInAllForms) {
    Engine engine;
    // RGBA32 takes bytes and wraps them: 300 - 256 = 44. RGBA takes fractions, limits them to 0 to
    // 1 and cuts off the rest: 0.5 * 255 = 127.5 becomes 127. Without alpha a color is opaque. Hex
    // needs six or eight digits, names must be in lower case, and a text that can't be read gives
    // the default Color32.
    for (const auto& [text, color] : std::vector<std::pair<const char*, Color32>>{
             {"RGBA32(255,128,0)", {255, 128, 0, 255}},
             {"RGBA32(300,0,0,64)", {44, 0, 0, 64}},
             {"RGBA(1,0.5,0)", {255, 127, 0, 255}},
             {"RGBA(2,-1,0.5,0.5)", {255, 0, 127, 127}},
             {"#FF8000", {255, 128, 0, 255}},
             {"#FF800080", {255, 128, 0, 128}},
             {"yellow", {255, 235, 4, 255}},
             {"clear", {0, 0, 0, 0}},
             {"#FFF", {}},
             {"RGBA32(1,2,3", {}},
             {"RGBA32(", {}},
             {"Yellow", {}},
         })
        EXPECT_EQ(FestivalColorSchemeMgr::ParseColor(text), color) << text;
}

TEST(AnnouncementsTest, TheNewestComesFirst) {
    Engine engine;
    AnnouncementManager& news = *AnnouncementManager::Inst();
    EXPECT_EQ(news.AnnouncementText(), "");
    const std::string line = "\n" + std::string(85, '-') + "\n";
    // Keys are compared as numbers, so 10 comes before 7 and 3, while as strings it would come
    // last. The number 5 is shown as text.
    news.InitAnnouncement(Json::Object{{"3", "c"}, {"10", "a"}, {"7", 5}});
    EXPECT_EQ(news.AnnouncementText(), "a" + line + "5" + line + "c");
    // "1" and "01" are the same number, which is an error. The three announcements from before
    // stay as they were.
    EXPECT_THROW(news.InitAnnouncement(Json::Object{{"1", "a"}, {"01", "b"}}), Error);
    EXPECT_EQ(news.Announcements.size(), 3);
    // Data that isn't an object doesn't throw but empties the list.
    news.InitAnnouncement(5);
    EXPECT_EQ(news.AnnouncementText(), "");
}
