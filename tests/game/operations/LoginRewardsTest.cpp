/*
 * Tests the rules of the weekly rewards and of the newcomers' rewards on the profiles alone,
 * without pages or a server. The clock is set to local times in a zone five hours ahead of UTC, so
 * a mistake between local and UTC days would show. Requests are only recorded and never answered,
 * hence what a profile says after a claim is its own assumption.
 */
#include <gmock/gmock.h>

#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/RegisterRewardCfgData.h"
#include "game/operations/RegisterRewardProfile.h"
#include "game/operations/SignInCfgData.h"
#include "game/operations/SignInRewardProfile.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "tests/game/SentRequests.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr double Hour = 3600, Zone = 5 * Hour;

struct LoginRewardsTest : TablesFixture {
    SentRequests sent;
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    // Filled by GetActiveRewardDayIdx and GetNextRewardDayIdx through a reference, with the
    // seconds until the next reward.
    double wait = 0;

    LoginRewardsTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        UserProfile::Inst()->SetZoom(Zone);
    }
    static double At(const DateTime& local) { return TimeManager::GetUnixTimeStamp(local) - Zone; }
    void SetTime(const DateTime& local) { clock->ResetServerTime(At(local) * 1000); }
};

}  // namespace

TEST_F(LoginRewardsTest, EachDayBringsTheNextOneUntilTheWeekIsOver) {
    SignInRewardProfile week;
    week.BeginWeek("2026-12-28", 0);
    for (int day = 1; day <= 7; ++day) {  // over the end of the year
        // Odd days are seen 36 seconds before midnight, even ones at midnight itself. Day 2 thus
        // follows day 1 by 36 seconds and still counts, as dates matter and not 24 hours.
        SetTime(DateTime(2026, 12, 27).AddDays(day).AddHours(day % 2 ? 23.99 : 0));
        EXPECT_FALSE(week.HasReceivedToday());
        EXPECT_EQ(week.GetActiveRewardDayIdx(wait), day);
        EXPECT_EQ(wait, 0);
        for (int tap = 0; tap < 2; ++tap) week.ReceiveSignInRwd(day);
        // Neither a second tap nor the next day's reward may send anything, so one request is left
        // of three calls.
        week.ReceiveSignInRwd(day + 1);
        EXPECT_THAT(sent.Take(), ElementsAre("* ReceiveSignInRwd " + std::to_string(day)));
        EXPECT_TRUE(week.HasReceivedToday());
        EXPECT_EQ(week.GetActiveRewardDayIdx(wait), day < 7 ? day + 1 : -1);
        EXPECT_EQ(wait, day < 7 ? clock->SecondsToTomorrow() : 0);
    }
    week.TryRequestRefreshIfStale();
    EXPECT_THAT(sent.Take(), IsEmpty());
    // The Monday after the seven days. The first look asks for the new week, the second doesn't
    // ask again.
    SetTime({2027, 1, 4});
    for (int look = 0; look < 2; ++look) week.TryRequestRefreshIfStale();
    EXPECT_THAT(sent.Take(), ElementsAre("* RefreshSignInRwd"));
    EXPECT_TRUE(week.HasReceivedToday()) << "the server has not answered";
}

TEST_F(LoginRewardsTest, NewcomersHaveSomeDaysMoreThanRewards) {
    const DateTime first = DateTime(2026, 12, 30).AddHours(22);  // a Wednesday
    // The days count from the date of registration. Day 10 at midnight is only 9 days and 2 hours
    // after it, and yet too late. Missed days cost nothing: after 3 rewards the fourth is next,
    // even on day 9. As results, -1 means that all seven are taken and -2 that the time is over.
    for (const auto& [received, lastDay, today, next, isWeekly] :
         std::vector<std::tuple<int, int, int, int, bool>>{
             {0, 0, 0, 1, false},    // he begins
             {3, 5, 9, 4, false},    // the last day for all
             {3, 5, 10, -2, false},  // too late
             {3, 5, 11, -2, false},
             {3, 5, 12, -2, true},  // the Monday of the week after his last day
             {7, 6, 7, -1, false},
             {7, 6, 12, -1, true},
         }) {
        const Json record = Json::Object{
            {"reg", At(first)}, {"rcv", received ? At(first.AddDays(lastDay)) : 0.0}, {"day", received}};
        const auto rewards = ReadRecord<RegisterRewardProfile>(record);
        SetTime(first.Date().AddDays(today));
        EXPECT_EQ(rewards.GetNextRewardDayIdx(wait), next) << "day " << today;
        EXPECT_EQ(rewards.IsOpenDailyLoginReward(), isWeekly) << "day " << today;
        EXPECT_EQ(rewards.HasReceivedToday(), next < 0) << "day " << today;
    }
    EXPECT_TRUE(RegisterRewardProfile().IsOpenDailyLoginReward()) << "he played before there were rewards";
}

TEST_F(LoginRewardsTest, EachWeekHasSevenDays) {
    const SignInCfgData& weeks = CfgDataCollection::GetSignInRewardCfgData();
    for (int week = 0; week < weeks.CountOfSchemes(); ++week)
        EXPECT_EQ(weeks.GetWeeklyRewardScheme(week).size(), 7u);
    // A week beyond the table gets the last scheme.
    EXPECT_EQ(weeks.GetWeeklyRewardScheme(99), weeks.GetWeeklyRewardScheme(weeks.CountOfSchemes() - 1));
    // Days count from 0 to 6 here, so 7 is outside. It gives an empty reward and logs nothing.
    EXPECT_EQ(weeks.GetDailyReward(0, 7), "");
    EXPECT_THAT(logged, IsEmpty());
}
