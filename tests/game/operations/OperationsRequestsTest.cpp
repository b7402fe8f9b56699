/*
 * Plays dated requests against the local server and checks which gifts for register days, sign-in
 * weeks, parts of the day, the monthly card and bulletins are paid or refused. Apart from the last
 * test, each sends requests that carry their own time in milliseconds, then reads the replies, the
 * saved player or the fixture's list of faults. Where a state would take days to reach, the test
 * edits and saves the file of the player ana between two sends. Late arrival is acted out by
 * moving the server's clock past the times in the requests.
 */
#include "localserver/operations/OperationsRequests.h"

#include "game/config/CfgDataCollection.h"
#include "game/operations/OAProfile.h"
#include "game/operations/RewardTaskCfgData.h"
#include "game/player/TimeManager.h"
#include "game/store/MonthlyCardProfile.h"
#include "localserver/operations/ActivityReward.h"
#include "localserver/player/AccountRequests.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct OperationsRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(OperationsRequestsTest, EachDayInTheGamePaysOnce) {
    const DateTime first = DateTime(2026, 12, 30).AddHours(10);  // a Wednesday
    // `days` counts from ten o'clock on the first day and may be a fraction: 0.1 is 12:24 on the
    // same day, 1.0 is ten o'clock on the next. The time stamp is in seconds and a request wants
    // milliseconds, hence the factor of 1000.
    const auto ask = [&](double days, const char* request, const Json::List& values) {
        const double time = TimeManager::GetUnixTimeStamp(first.AddDays(days)) * 1000;
        return Send({RequestAt(time, request, values)});
    };
    const auto at = [&](double days, const char* request, int day) { return ask(days, request, {day}); };
    // The reply at 0 carries the profile, the one at 1 the answer to the request. The checks
    // against "" rely on a missing reward giving an empty text.
    const auto given = [](const Json& replies) { return replies[1]["params"]["_OARwd"].ToText().Str(); };
    const Json begins = at(0, "ReceiveRegisterReward", 1);
    EXPECT_EQ(given(begins), R"({"JB":300})");
    EXPECT_EQ(begins[0]["params"]["Gold"], Json(1800));
    // Three refusals: the first gift again on the same day, the second gift still on the first
    // day, and the third before the second. The last is refused at the very time at which the
    // second is then paid, so a refusal must not use up the day.
    for (const auto& [days, day] : {std::pair{0.1, 1}, {0.2, 2}, {1.0, 3}})
        EXPECT_EQ(at(days, "ReceiveRegisterReward", day)[1]["params"][0], Json("LoginRewardGone"));
    for (int day = 2; day <= 6; ++day) EXPECT_NE(given(at(day - 1, "ReceiveRegisterReward", day)), "");
    EXPECT_THAT(given(at(6, "ReceiveRegisterReward", 7)), HasSubstr("{\"BX-65\":{"));
    EXPECT_THAT(faults, IsEmpty());

    at(7, "ReceiveSignInRwd", 1);  // the next week begins on the twelfth day
    EXPECT_THAT(faults, ElementsAre(HasSubstr("have not begun")));
    // Offset 12 is Monday, 11 January 2027, so the seven gifts are asked for one a day until
    // Sunday the 17th. Offset 19 is the Monday after, when an eighth gift is refused and the first
    // is paid anew.
    for (int day = 1; day <= 7; ++day) EXPECT_NE(given(at(11 + day, "ReceiveSignInRwd", day)), "") << day;
    const auto profile = [](const Json& replies) { return replies[0]["params"]["OAProfile"].ToText().Str(); };
    EXPECT_THAT(profile(ask(19, "RefreshSignInRwd", {})), HasSubstr(R"("week":"2027-01-18")"));
    EXPECT_EQ(at(19, "ReceiveSignInRwd", 8)[1]["params"][0], Json("LoginRewardGone"));
    EXPECT_NE(given(at(19, "ReceiveSignInRwd", 1)), "");
}

TEST_F(OperationsRequestsTest, WhatHeTookOnSundayEveningArrivesOnMonday) {
    const auto at = [](const DateTime& time) { return TimeManager::GetUnixTimeStamp(time); };
    const DateTime evening = DateTime(2027, 1, 10).AddHours(22);
    Send({RequestAt(at(evening) * 1000, "Login", {})});
    Player ana(folders.root + "/players", "ana");
    ana.Set("Exp", 60);
    auto activities = ana.Get<OAProfile>();
    // The registration lies months back, so the sign-in weeks have begun. Six gifts are taken by
    // Saturday, which leaves the seventh for Sunday.
    activities.Register.Register(at({2026, 10, 1}));
    activities.SignIn.Take(6, at({2027, 1, 9}));
    ana.Set(activities);
    ana.Save();
    Send({RequestAt(at(evening.AddHours(0.5)) * 1000, "UpdateUserProfile", {})});
    // The server's clock now stands at 08:00 on Monday, while the three requests are stamped
    // 23:00, 23:30 and 23:36 on Sunday. They have to be judged by their own time, or the seventh
    // gift would fall into a week that has just begun.
    Time::Simulate(evening.AddHours(10).UnixMilliseconds());
    const Json replies = Send({RequestAt(at(evening.AddHours(1)) * 1000, "ReceiveFreeChest", {1}),
                               RequestAt(at(evening.AddHours(1.5)) * 1000, "ReceiveFreeChest", {2}),
                               RequestAt(at(evening.AddHours(1.6)) * 1000, "ReceiveSignInRwd", {7})});
    EXPECT_THAT(faults, IsEmpty());
    EXPECT_THAT(replies.Write(), HasSubstr("_OARwd"));
    EXPECT_THAT(Profile()["OAProfile"].ToText().Str(), HasSubstr(R"("week":"2027-01-11")"));
}

TEST_F(OperationsRequestsTest, AnAbsenceOfAMonthBringsNoMonthOfGifts) {
    const DateTime back = DateTime(2027, 2, 1).AddHours(8);
    const auto at = [](const DateTime& time) { return TimeManager::GetUnixTimeStamp(time) * 1000; };
    Send({RequestAt(at(back.AddDays(-30)), "Login", {})});
    Time::Simulate(back.UnixMilliseconds());
    Json::List gifts;
    // These are 29 requests, stamped 13:00 on each day from 3 to 31 January, and they arrive in
    // one batch. Just two of them may pay, 800 gold in all, whatever the stamps say.
    for (int day = -29; day < 0; ++day)
        gifts.push_back(RequestAt(at(back.AddDays(day).AddHours(5)), "ReceiveDailyPeriodRwd", {1}));
    const double before = *Profile()["Gold"].Number();
    Send(gifts);
    EXPECT_EQ(*Profile()["Gold"].Number() - before, 2 * 400) << "that of yesterday, and one that comes late";
}

TEST_F(OperationsRequestsTest, AnAbsenceBringsNoDiamondsOfTheCardForMissedDays) {
    const DateTime back = DateTime(2027, 2, 1).AddHours(8);
    const auto at = [&](int day) { return TimeManager::GetUnixTimeStamp(back.AddDays(day)); };
    Send({RequestAt(at(-20) * 1000, "Login", {})});
    Player ana(folders.root + "/players", "ana");
    MonthlyCardProfile card;
    card.Prolong(at(-20), ana.Zone());
    ana.Set(card);
    ana.Save();
    Time::Simulate(back.UnixMilliseconds());
    Json::List rewards;
    // If the stamps alone decided, these 19 days would bring 19 * 25 = 475 diamonds instead of 50.
    for (int day = -19; day < 0; ++day)
        rewards.push_back(RequestAt(at(day) * 1000, "ReceiveMonthlyReward", {}));
    const double before = *Profile()["Diamond"].Number();
    Send(rewards);
    EXPECT_EQ(*Profile()["Diamond"].Number() - before, 2 * 25)
        << "that of yesterday, and one that comes late";
}

/// As on the evening of a festival's last day, when the connection is gone until the next morning.
TEST_F(OperationsRequestsTest, WhatHeDidInTimeCountsWhenItArrivesLate) {
    const DateTime end = CfgDataCollection::GetDailyConsumeRwdCfgData().GetAllPeriod().front().endTime;
    const auto at = [&](int minutes) {
        return TimeManager::GetUnixTimeStamp(end.AddSeconds(minutes * 60)) * 1000;
    };
    Send({RequestAt(at(-60), "Login", {})});
    // Both requests come in one batch, the upgrade stamped five minutes before the end and the
    // login ten hours after it. The late login must not close the activity before the upgrade is
    // counted.
    Send({RequestAt(at(-5), "UpgradePlaneLevel", {"C01"}), RequestAt(at(600), "Login", {})});
    const Player ana(folders.root + "/players", "ana");
    // A missing amount is an empty optional, which compares as less than 0, so the check fails for
    // that as well.
    EXPECT_GT(ana["OAProfile"]["DailyConsume"]["amt"]["CJB"].Number(), 0);
}

TEST_F(OperationsRequestsTest, ABulletinPaysOnce) {
    double time = 1798200000000;
    const auto ask = [&](int bulletin) {
        return Send({RequestAt(time += 1000, "CheckBulletin", {bulletin})});
    };
    EXPECT_EQ(ask(2)[1]["params"]["_OARwd"], Json(R"({"ZS":20})"));
    for (const int bulletin : {2, 1, 99}) EXPECT_EQ(ask(bulletin)[1]["params"][0], Json("BulletinGone"));
}

TEST_F(OperationsRequestsTest, GivesAllThatActivitiesCanPromise) {
    const auto request = Make<AccountRequests>();
    Player ana(folders.root + "/players", "ana");
    ana.Set("GameEtc", "F160", 1);
    request->player = &ana;
    // Each row holds a reward text and a pattern for the whole answer. The rows share one player,
    // so their order matters: avatar 31 is new in its first row and already owned in the second,
    // which pays 500 gold instead. Equal goods are added up, as in 5 + 1 = 6 JB.
    for (const auto& [promised, given] : std::vector<std::pair<const char*, const char*>>{
             {"R-JB:5,R-XP:2,R-A1:3,R-AX:1,R-JB:1", R"(\{"JB":6,"XP":2,"DJ":\{"A1":3\},"AX":1\})"},
             {"MK-LV:2", R"(\{"DJ":\{"P[1-6]":2\}\})"},
             {"LJ-LV-2:4", R"(\{"DJ":\{"[ABCD]2":4\}\})"},
             {"LJ-ID-C1:4", R"(\{"DJ":\{"C1":4\}\})"},
             {"LT-LV-B:3", R"(\{"LT":\{"B[0-9]+":3\}\})"},
             {"LT-ID-C01:3", R"(\{"LT":\{"C01":3\}\})"},
             {"DD-DDM3:8,JP-JPC2:9", R"(\{"DD":\{"M3":8\},"JP":\{"C2":9\}\})"},
             {"CKey:2,VIP-3:1", R"(\{"CKey":2,"VIP":3\})"},
             {"FJ-ID-C02:1", R"(\{"FJ":"C02"\})"},
             {"AV-31:1", R"(\{"AV":31\})"},
             {"AV-31:1", R"(\{"JB":500\})"},  // he has it, so he gets its price
             {"E-E_2:1", R"(\{"E":\{"E_2_[0-9_]+":1\}\})"},
             {"BX-12:1", R"(\{"BX-12":\{("CKey":1,)?"JB":.*\}\})"},  // some chests have a key
             {"CKey:2,BX-12:1", R"(\{"BX-12":\{"CKey":[23],"JB":.*\}\})"},
         }) {
        // Replies pile up in the request, and at(0) below has to be the one for this row.
        request->replies.clear();
        ActivityReward::Give(*request, promised);
        EXPECT_THAT(request->replies.at(0)["params"]["_OARwd"].ToText().Str(), testing::MatchesRegex(given));
    }
    EXPECT_TRUE(ana.OwnsPlane("C02"));
    // A reward without an amount is an error, not a gift of one.
    EXPECT_THROW(ActivityReward::Give(*request, "R-JB"), Error);
}
