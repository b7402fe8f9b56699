/*
 * Sets the clock to a wrong date, lets the server work there, and checks what is left of it when
 * the right date is back. GoTo() moves the time, Change() edits the player's record and Ask()
 * sends a request, so the order of these calls is the story that a test tells. The results are
 * read from the client's profiles or from the saved record. TimesAhead() goes through the record
 * as a whole, so that a field with a time is found without being listed here.
 */
#include <gmock/gmock.h>

#include "engine/data/Numbers.h"
#include "engine/system/Files.h"
#include "game/activities/ActivityModeProfile.h"
#include "game/chests/BattleChestProfile.h"
#include "game/config/ExpDataMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumRecordMgr.h"
#include "game/operations/OAProfile.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/store/VipProfile.h"
#include "localserver/Now.h"
#include "localserver/equipment/Equipment.h"
#include "localserver/operations/LevelFund.h"
#include "localserver/player/Players.h"
#include "tests/game/GameWithServer.h"

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr double Day = 86400;

struct ClockCorrectionTest : GameWithServer {
    // 400 days are far more than the 40 that TimesAhead() tolerates, so a time left over from the
    // wrong date stands out.
    const DateTime today{2027, 3, 3, 12}, wrong = today.AddDays(400);

    /// The time in a value, as profiles have them: seconds, "86400@seconds" or a date. 0 when there is none.
    static double TimeIn(const Json& value) {
        const std::string text = value.ToText().Str();
        // Dates are tried first, because reading one as a number could not give its seconds.
        if (const auto date = DateTime::Parse(text)) return TimeManager::GetUnixTimeStamp(*date);
        // Takes what follows the '@': "86400@1700" gives 1700. Without an '@' the position wraps
        // round to 0, so the whole text is read.
        return ReadNumber<double>(text.substr(text.find('@') + 1)).value_or(0);
    }
    /// The paths of all times that come later than anything ends that one can buy.
    static std::vector<std::string> TimesAhead(const Json& record, const std::string& path = "") {
        std::vector<std::string> found;
        if (!record.Is<Json::Object>() && !record.Is<Json::List>()) {
            const double time = TimeIn(record);
            // The upper limit leaves out numbers too large for seconds: a time of 2027 is about
            // 1.8e9 in seconds but 1.8e12 in milliseconds.
            if (time > Now() + 40 * Day && time < 1e10) found.push_back(path);
        }
        // The name of a member is added to the path, while the items of a list share the path of
        // their list.
        for (const auto& [name, value] : record.Members())
            std::ranges::copy(TimesAhead(value, path + "/" + name), std::back_inserter(found));
        for (const Json& item : record.Items())
            std::ranges::copy(TimesAhead(item, path), std::back_inserter(found));
        return found;
    }
    // Read from the file anew at each call, so a record taken earlier stays as it was and can be
    // compared.
    Json Record() const { return *Json::Parse(*Files::Read(players + "/ana.json")); }
};

}  // namespace

TEST_F(ClockCorrectionTest, NothingWaitsForAWrongDate) {
    GoTo(today);
    Change([](Player& record) {
        record.SetExp(1'000'000);
        record.Set("BattleChest",
                   *Json::Parse(R"({"slots": {"s1": {"st": 1, "lg": 1, "q": 21, "sn": 600}}})"));
        record.Set("Reputation", Json::Object{{"value", 50}, {"time", 1}});
    });
    GoTo(wrong);
    // These requests are made at the wrong date, so the times that they write into the record
    // start from there.
    Ask("Login");
    Ask("UnlockBattleChest", {"s1"});
    Ask("ReceiveFreeChest", {1});
    Ask("RecordAttackDrGhost", {0});
    Ask("ReceiveRegisterReward", {1});
    Ask("SharedPlaneSuccess");
    Ask("UpdateReputation", {0});
    Ask("FreshPushPlane", {"C06", "C", "0"});
    const Json profile = Record()["profile"];
    // Still at the wrong date, which Now() follows: even there, nothing may lie more than 40 days
    // ahead.
    EXPECT_THAT(TimesAhead(profile), ElementsAre());

    GoTo(today.AddHours(1));
    // An hour after the right noon only these two may remain ahead; every other time must have
    // come back with the clock.
    EXPECT_THAT(TimesAhead(Record()["profile"]),
                ElementsAre("/BattleRecord/giftDays", "/MedalRecord/cur/left"))
        << "what he has had at that date, he does not get again";
    EXPECT_EQ(Record()["profile"]["FreeChest"]["chest"], profile["FreeChest"]["chest"])
        << "a day has its gifts once";
    // The chest was unlocked at the wrong date. If its time had stayed there, it could not be
    // opened for more than a year.
    GoTo(today.AddHours(2));
    EXPECT_TRUE(ProfileMgr::BattleChestProfile().GetBattleChest("s1")->CanOpen());
}

TEST_F(ClockCorrectionTest, WhatWasBoughtLastsAsLongAsItWould) {
    GoTo(today);
    Change([](Player& record) {
        // Pays for the requests that follow at the wrong date.
        for (const CostType price : {CostType::diamond, CostType::AX, CostType::P1, CostType::P3})
            record.Give({price, 1000});
        Equipment::Install(record, "C01", "E_1_1_1_0");
    });
    GoTo(wrong);
    Change([](Player& record) { record.ProlongVip(7 * Day); });
    Ask("PurchasePremium", {3});
    Ask("StrengthenEquipment", {"C01", "E_1_1_1_0", Now()});
    Ask("JoinCommonPayActivity", {"A_2v2"});
    // The seconds left of the VIP status, of the attack premium and of the strengthening, as the
    // client sees them.
    const auto left = [] {
        double strengthened = 0;
        EquipRecordMgr::Inst()->IsEquipInStrengthen("C01", "E_1_1_1_0", strengthened);
        return std::vector{ProfileMgr::VipProfile().GetLeftTime(),
                           static_cast<double>(PremiumRecordMgr::Inst()->GetTimeLeft(PremiumType::Attack)),
                           strengthened};
    };
    const auto bought = left();
    // If nothing had been bought, zeros would be compared with zeros below and the test would
    // pass.
    for (const double time : bought) EXPECT_GT(time, 0);

    GoTo(today.AddHours(1));
    // What was left at the wrong date must be left after the return, to within a minute. Counting
    // on from the old end would show some 400 days more.
    EXPECT_THAT(left(), testing::Pointwise(testing::DoubleNear(60), bought));
    EXPECT_TRUE(ProfileMgr::ActivityModeProfile().Cups.GetActModeRecord(ActMode::A_2v2).IsJoined());
}

TEST_F(ClockCorrectionTest, ADateInThePastTakesNothing) {
    GoTo(today);
    Change([](Player& record) {
        record.ProlongVip(30 * Day);
        record.Give({CostType::AX, 1000});
        auto activities = record.Get<OAProfile>();
        activities.Register.Register(Now());
        record.Set(activities);
    });
    Ask("PurchasePremium", {3});
    GoTo(today.AddDays(3));
    // Whole parts of the record are compared, so a change to any time within them shows.
    const auto times = [this] {
        const Json profile = Record()["profile"];
        return std::vector{profile["Vip"], profile["Premiums"], profile["OA"]["Register"],
                           profile["CreateAt"]};
    };
    const auto right = times();
    for (const int daysBack : {30, 31, 2000}) GoTo(today.AddDays(-daysBack));
    // Shows that the past dates did change the record; otherwise the equality below would prove
    // nothing.
    EXPECT_NE(times(), right);
    GoTo(today.AddDays(3).AddHours(1));
    EXPECT_EQ(times(), right);
    // A second visit at the right date must not correct the times once more.
    GoTo(today.AddDays(3).AddHours(2));
    EXPECT_EQ(times(), right);
}

TEST_F(ClockCorrectionTest, AWrongDateDoesNotCloseTheLevelFund) {
    const FundationProfile& fund = ProfileMgr::FundationProfile();
    GoTo(today);
    Change([](Player& record) { record.Set("Exp", ExpDataMgr::Inst()->GetMinExp(12)); });
    // First a date too late: a request is made 30 days ahead, and the fund must still be open
    // after the return.
    GoTo(today.AddDays(30));
    Ask("UpdateUserProfile");
    GoTo(today.AddHours(1));
    EXPECT_TRUE(fund.IsOpen());
    // Then a date too early: the target amount is counted 30 days back, and the jump to the right
    // date must not pass for 30 days gone by.
    GoTo(today.AddDays(-30));
    Change([&](Player& record) { LevelFund::Count(record, fund.GetTargetAmt(), Now()); });
    GoTo(today.AddHours(2));
    EXPECT_TRUE(fund.IsOpen());
}

TEST_F(ClockCorrectionTest, ANightDoesNotBeginAChestAnew) {
    GoTo(today.AddHours(8));
    Change([](Player& record) {
        record.Set("BattleChest",
                   *Json::Parse(R"({"slots": {"s1": {"st": 1, "lg": 1, "q": 21, "sn": 600}}})"));
    });
    Ask("UnlockBattleChest", {"s1"});
    // Unlocked at 20:00, the chest sees the clock go back to 12:00 and then on to 20:05. It must
    // be ready by then, so the step back may not restart its wait.
    GoTo(today);
    GoTo(today.AddHours(8).AddSeconds(300));
    EXPECT_TRUE(ProfileMgr::BattleChestProfile().GetBattleChest("s1")->CanOpen());
}

TEST_F(ClockCorrectionTest, ADateInThePastDoesNotEndATeamsGift) {
    GoTo(today);
    // The team is kept apart from the player's record, so the gift is written to the folder
    // directly and saved before the clock moves.
    Players all(players);
    const int id = all.CreateTeam(player.id, Now()).id;
    all.FindTeam(id)->gifts.push_back({.id = 1, .LeftCount = 1, .Time = static_cast<int64_t>(Now())});
    all.Save();
    // A visit 30 days too early, then one at the right day; the gift has to be there with time
    // left after both.
    for (const int daysBack : {30, 0}) GoTo(today.AddDays(-daysBack).AddHours(1));
    EXPECT_GT(static_cast<double>(Players(players).FindTeam(id)->gifts.at(0).EndTime()), Now());
}

TEST_F(ClockCorrectionTest, ALongAbsenceIsNoWrongDate) {
    // The VIP status is bought 30 days ahead, so the return to today is a correction and leaves
    // the full 30 days.
    GoTo(today.AddDays(30));
    Change([](Player& record) { record.ProlongVip(30 * Day); });
    GoTo(today);
    EXPECT_NEAR(ProfileMgr::VipProfile().GetLeftTime(), 30 * Day, 60);
    // These 45 days are more than the 30 that were bought. They have to count as time that has
    // passed and not as another wrong date, or the status would not end.
    GoTo(today.AddDays(45));
    EXPECT_LE(ProfileMgr::VipProfile().GetLeftTime(), 0);
}

TEST_F(ClockCorrectionTest, AForgottenAnswerAtAWrongDateEndsNothing) {
    Player record(players, "ana");
    // Works on the record alone, with the device and time given directly. Before an answer is
    // remembered, none may seem to exist for this moment.
    const auto answer = [&](const DateTime& time) {
        Time::Simulate(time.UnixMilliseconds());
        const auto now = static_cast<double>(Time::UtcMilliseconds());
        EXPECT_FALSE(record.Devices().HasAnswersUntil("phone", now)) << "what is asked now would not be done";
        record.Devices().Remember("phone", {{"digest", now, "an answer"}}, 1);
    };
    // This answer is dated 400 days after the 200 that follow. If the latest date decided, those
    // requests would look as if they had been answered already.
    answer(wrong);
    for (int i = 0; i < 200; ++i) answer(today.AddSeconds(i));
}
