/*
 * Runs the client's activity records together with a local server and checks when rewards for
 * tasks, hours of the day and festival logins can be taken. A test sets the clock with GoTo,
 * brings deeds into the player's record, often with Do, and watches the states that the client's
 * records show. Whether a reward was paid is mostly told by comparing the player's goods before
 * and after, so it makes no difference what the reward consists of. Complaints from the log gather
 * in `faults`.
 */
#include <gmock/gmock.h>

#include "engine/data/Format.h"
#include "engine/reflect/TextConversion.h"
#include "game/config/CfgDataCollection.h"
#include "game/operations/DailyPeriodRwdCfgData.h"
#include "game/operations/DailyPeriodRwdProfile.h"
#include "game/operations/FestivalLoginRwdCfgData.h"
#include "game/operations/FestivalLoginRwdProfile.h"
#include "game/operations/OAProfile.h"
#include "game/operations/pages/ActivityTargetsPage.h"
#include "game/operations/pages/OA_Activity.h"
#include "game/player/ProfileMgr.h"
#include "game/store/iap/IAPProductManager.h"
#include "localserver/Now.h"
#include "localserver/operations/Activities.h"
#include "localserver/store/BoughtGoods.h"
#include "tests/engine/LogNotes.h"
#include "tests/game/GameWithServer.h"
#include "tests/game/battle/WonBattle.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct RewardTasksTest : GameWithServer {
    std::vector<std::string> faults;
    // The listener is given `faults`, so that has to stand above it: members are built in the
    // order of their declaration and destroyed in reverse.
    const LogNotes listener{faults, LogNotes::Complaints};

    void Do(const Activities::Deeds& deeds) {
        // Counts the deeds straight in the player's record at the current time, so that no battle
        // or purchase has to be played out.
        Change([&](Player& record) { Activities::Count(record, deeds, Now()); });
    }
    /// All that a reward could have changed.
    Json Owned() const {
        const Player record(players, "ana");
        Json owned = record.Profile();
        // The activities keep their own notes here, and these change when a reward is marked as
        // taken. Left in, they would make a reward that brought nothing look like one that did.
        owned.Remove("OAProfile");
        return owned;
    }
    /// Takes all that is kept for him, and returns how many rewards have brought something.
    int TakeKept() {
        int count = 0;
        // Goes on until no activity is named as the source of a kept reward. Each round waits, so
        // that the goods are compared after the server has answered, and a round that leaves them
        // as they were is not counted.
        while (!ProfileMgr::OAProfile().KeptFrom().IsNone()) {
            const Json before = Owned();
            ProfileMgr::OAProfile().ReceiveKept();
            Wait();
            count += Owned() != before;
        }
        return count;
    }
};

std::vector<RewardTaskState> StatesOf(CommonRewardTaskProfile& record) {
    std::vector<RewardTaskState> states;
    // The number of tasks comes from the first period, but the states from the active one, so the
    // clock has to stand in the first period when this is called.
    for (size_t i = 0; i < record.Table().GetAllPeriod().front().taskList.size(); ++i)
        states.push_back(record.GetActivePeriodTaskState(static_cast<int>(i)));
    return states;
}

/// What finishes these tasks.
Activities::Deeds DeedsFor(const std::vector<RewardTaskCfgItem>& tasks) {
    Activities::Deeds deeds;
    // Makes one deed per task, with the very amount that the task asks for. A target name that
    // does not convert fails the test but does not stop the loop.
    for (const RewardTaskCfgItem& task : tasks) {
        ActivityTarget target{};
        EXPECT_TRUE(FromText(TypeOf<ActivityTarget>(), &target, task.targetType)) << task.targetType;
        deeds.push_back({target, task.targetAmount});
    }
    return deeds;
}

/// A daily activity, and one that goes on for days.
std::vector<CommonRewardTaskProfile*> FightsForRewards() {
    return {&ProfileMgr::DailyFestivalFightRwdProfile(), &ProfileMgr::BigFightRwdProfile()};
}

}  // namespace

TEST_F(RewardTasksTest, EachTaskPaysOnce) {
    using enum RewardTaskState;
    const auto first = [](const CommonRewardTaskProfile* record) -> const RewardTaskPeriod& {
        return record->Table().GetAllPeriod().front();
    };
    auto records = ProfileMgr::OAProfile().RewardTasks();
    // Visits the activities in the order in which their first periods begin. Those that begin
    // together keep the order of the list.
    std::ranges::stable_sort(records, {}, [&](const auto* record) { return first(record).startTime; });
    for (CommonRewardTaskProfile* record : records) {
        const RewardTaskPeriod& period = first(record);
        SCOPED_TRACE(period.tag.Str());
        GoTo(period.startTime.AddHours(1));
        EXPECT_THAT(StatesOf(*record), testing::Each(Unfinish));
        Do(DeedsFor(period.taskList));
        EXPECT_THAT(StatesOf(*record), testing::Each(CanReceive));
        for (int task = 0; task < std::ssize(period.taskList); ++task) {
            const Json before = Owned();
            record->ReceiveActivePeriodReward(task);
            Wait();
            const Json after = Owned();
            EXPECT_NE(after, before) << "task " << task;
            // The same task is claimed twice more, once through the client's record and once with
            // a request straight to the server. Neither may change the goods, so the refusal
            // cannot rest on the client alone.
            record->ReceiveActivePeriodReward(task);
            Ask(record->Request(), {period.id, task});
            EXPECT_EQ(Owned(), after) << "task " << task;
        }
        EXPECT_THAT(StatesOf(*record), testing::Each(Received));

        // This is 24 hours after the first visit and still within the period. A daily activity
        // starts again from nothing, while another one remembers that its rewards are taken.
        GoTo(period.startTime.AddHours(25));
        EXPECT_THAT(StatesOf(*record), testing::Each(record->NeedResetEveryDay() ? Unfinish : Received));
    }
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(RewardTasksTest, WhatHeHasNotTakenInTimeIsKept) {
    for (const CommonRewardTaskProfile* record : FightsForRewards()) {
        const RewardTaskPeriod& period = record->Table().GetAllPeriod().front();
        SCOPED_TRACE(period.tag.Str());
        const int tasks = static_cast<int>(period.taskList.size());
        // The visits at 25 hours and at one hour before the end lie a day apart, both within the
        // period. By the second, a daily activity has moved the first day's rewards to the kept
        // ones, while the longer one still lets them be taken in the usual way.
        GoTo(period.endTime.AddHours(-25));
        Do(DeedsFor(period.taskList));
        EXPECT_EQ(TakeKept(), 0) << "he can still take it";
        GoTo(period.endTime.AddHours(-1));
        EXPECT_EQ(TakeKept(), record->NeedResetEveryDay() ? tasks : 0);
        // For the daily activity these deeds finish a new day's tasks, so it yields its rewards
        // twice in this test. The longer one yields them once, after its end.
        Do(DeedsFor(period.taskList));
        GoTo(period.endTime.AddDays(30));
        EXPECT_EQ(ProfileMgr::OAProfile().KeptFrom(), period.tag);
        EXPECT_EQ(TakeKept(), tasks);
        const Json after = Owned();
        // The first task was among the kept rewards just taken, so asking for it by its period
        // must not pay it again.
        Ask(record->Request(), {period.id, 0});
        EXPECT_EQ(Owned(), after);
    }
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(RewardTasksTest, RewardsFromBeforeTheyWereKeptAreThere) {
    GoTo({2027, 2, 1});
    // The record is replaced by one that names no reward as kept. The two rewards have to be
    // worked out from what its entries still say, after the clock has moved on to February.
    Change([](Player& record) {
        const char* former = R"({"BigFightRwd": {"tm": 1798416000, "id": 1010, "rcv": 5, "amt": {"K": 30}},
            "SumFFRwd": {"tm": 1798416000, "id": 0, "rcv": 0, "amt": {}}})";
        record.Set("OAProfile", *Json::Parse(former));
    });
    EXPECT_EQ(TakeKept(), 2);
}

TEST_F(RewardTasksTest, AWrongDateNeitherGivesRewardsNorTakesThem) {
    for (CommonRewardTaskProfile* record : FightsForRewards()) {
        const RewardTaskPeriod& period = record->Table().GetAllPeriod().front();
        const RewardTaskCfgItem& task = period.taskList.front();
        SCOPED_TRACE(period.tag.Str());
        DateTime now = period.startTime.AddHours(1);
        GoTo(now);
        Do(DeedsFor({task}));
        EXPECT_EQ(record->GetActivePeriodTaskState(0), RewardTaskState::CanReceive);
        // The clock goes 400 days ahead, back to two hours after the start, one day ahead, and
        // back to three hours after the start. The first jump hands out the reward, the second
        // finds nothing more, and after each return the task is Received and not open again.
        for (const auto& [daysAhead, kept] : {std::pair{400, 1}, {1, 0}}) {
            GoTo(now.AddDays(daysAhead));
            EXPECT_EQ(TakeKept(), kept) << daysAhead;
            GoTo(now = now.AddHours(1));
            EXPECT_EQ(record->GetActivePeriodTaskState(0), RewardTaskState::Received) << daysAhead;
            // The amount has to survive the jumps too; a record begun afresh would show 0.
            EXPECT_EQ(record->GetActivePeriodTaskCompletedAmount(task.targetType), task.targetAmount);
        }
    }
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(RewardTasksTest, ThePageTakesRewardsAndLeadsToWhatIsLeft) {
    const RewardTaskPeriod& period = CfgDataCollection::GetSumRechargeRwdCfgData().GetAllPeriod().front();
    const RewardTaskCfgItem &first = period.taskList.at(0), &second = period.taskList.at(1);
    GoTo(period.startTime.AddHours(1));
    PageMgr::ShowPopPage("PopPage_OA");
    Wait();
    // Casting to a reference throws if another page is shown, so the test fails here and does not
    // go on with a null pointer.
    const auto& list = dynamic_cast<OA_Activity&>(*PageMgr::GetPage("PopPage_OA")->CurrentShownTabPage());
    for (int i = 0; i < list.BtnList.Count(); ++i)
        if (list.BtnList.GetItem(i)->actType == ActivityType::SumCharge) list.BtnList.GetItem(i)->ClickItem();
    Wait();
    auto& page = dynamic_cast<ActivityTargetsPage&>(*list.CurrentShownTabPage());
    // The rows are used by index from here on, so a wrong count has to end the test at once.
    ASSERT_EQ(page.TargetList.Count(), std::ssize(period.taskList));
    // The row is held by reference to the end of the test, so the page has to update it in place
    // and not put a new one there.
    const ActivityTargetModel& row = *page.TargetList.GetItem(0);
    EXPECT_EQ(row.State, 0);
    // One less than the second target is enough for the first task and just too little for the
    // second. The two rows then show the states 1 and 0.
    Do({{ActivityTarget::RZS, second.targetAmount - 1}});
    EXPECT_EQ(row.State, 1);
    // The progress stops at the target, even if the amount counted goes beyond it.
    EXPECT_EQ(row.ProgressStr, Format("{0}/{0}", first.targetAmount));
    EXPECT_EQ(page.TargetList.GetItem(1)->State, 0);
    page.TargetList.GetItem(0)->ClickItem();
    Wait();
    EXPECT_EQ(row.State, 2);
    // What a click does depends on the state of the row. A taken one leaves the popup open; an
    // unfinished one closes it and leads to the main page, for which 50 steps of 0.02 give one
    // second.
    page.TargetList.GetItem(0)->ClickItem();
    EXPECT_TRUE(PageMgr::GetPage("PopPage_OA")->Shown());
    page.TargetList.GetItem(1)->ClickItem();
    for (int i = 0; i < 50; ++i) engine.Step(0.02f);
    EXPECT_FALSE(PageMgr::GetPage("PopPage_OA")->Shown());
    EXPECT_TRUE(PageMgr::IsPageActice("MainPage"));
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(RewardTasksTest, BattlesCountForWhatTheyAre) {
    BattleResult won;
    won.Outcome = 1;
    won.PlaneKills = 3;
    won.Medals = 20;
    // The expected texts join the targets in the order in which OfBattle returns them, so a
    // changed order fails as well. K3 C1 W1 MD20 stands in each row, and the rest depends on the
    // mode and the cup: the second and third rows have the same mode, but the cup adds AK3 AC1
    // AW1.
    for (const auto& [mode, cup, counted] : std::vector<std::tuple<GameMode, ActMode, std::string>>{
             {GameMode::Map_Duel, ActMode::None, "K3 C1 W1 MD20 MW1 "},
             {GameMode::PHOTON_VER_2V2, ActMode::None, "K3 C1 W1 MD20 VK3 VC1 VW1 "},
             {GameMode::PHOTON_VER_2V2, ActMode::C_2v2, "K3 C1 W1 MD20 VK3 VC1 VW1 AK3 AC1 AW1 "},
             {GameMode::DrGhost, ActMode::None, "K3 C1 W1 MD20 AK3 AC1 AW1 "},
             {GameMode::CLG_BB, ActMode::None, "K3 C1 W1 MD20 AK3 AC1 AW1 "},
         }) {
        BattleStatus battle;
        battle.GameMode = mode;
        battle.ActMode = cup;
        std::string all;
        for (const auto& [target, amount] : Activities::OfBattle(battle, won))
            all += ToText(target).Str() + std::to_string(amount) + " ";
        EXPECT_EQ(all, counted) << ToText(mode);
    }
}

TEST_F(RewardTasksTest, WhatThePlayerDoesSpendsAndBuysCounts) {
    const auto& fights = CfgDataCollection::GetDailyFestivalFightRwdCfgData().GetAllPeriod();
    // Finds the first period whose first task counts K. The result is used at once, so the table
    // has to contain such a period.
    GoTo(std::ranges::find(fights, "K", [](const RewardTaskPeriod& period) {
             return period.taskList.front().targetType;
         })->startTime.AddHours(1));
    Time::Simulate(Time::UtcMilliseconds() + 60'000);
    Ask("CalcBattleResult", {WriteRecord(WonBattle(GameMode::Map_Defence, 1, "a1"))});
    Ask("UpdateUserProfile");
    EXPECT_EQ(ProfileMgr::DailyFestivalFightRwdProfile().GetActivePeriodTaskCompletedAmount("K"), 3);

    GoTo(CfgDataCollection::GetDailyConsumeRwdCfgData().GetAllPeriod().front().startTime.AddHours(1));
    Ask("UpgradePlaneLevel", {"C01"});
    Ask("UpdateUserProfile");
    // The price of the upgrade is left to the tables; it matters here that spending is counted at
    // all.
    EXPECT_GT(ProfileMgr::DailyConsumeRwdProfile().GetActivePeriodTaskCompletedAmount("CJB"), 0);

    GoTo(CfgDataCollection::GetSumRechargeRwdCfgData().GetAllPeriod().front().startTime.AddHours(1));
    // The purchase is delivered straight into the player's record, without going through a store
    // page. The first diamond product has to count as 60.
    Change([](Player& record) {
        BoughtGoods(record, *IAP::IAPProductManager::Inst()->Take(IAP::IAPType::Diamond, 0), Now()).Deliver();
    });
    EXPECT_EQ(ProfileMgr::SumRechargeRwdProfile().GetActivePeriodTaskCompletedAmount("RZS"), 60);
}

TEST_F(RewardTasksTest, SomeHoursOfTheDayHaveARewardEach) {
    using enum DailyPeriodRwdState;
    DailyPeriodRwdProfile& record = ProfileMgr::DailyPeriodRwdProfile();
    const auto states = [&] {
        return std::vector{record.GetPeriodState(0), record.GetPeriodState(1), record.GetPeriodState(2)};
    };
    const DateTime day(2027, 3, 1);
    // 6.99 hours is 06:59:24, before the first period opens, and 12.5 is 12:30, within the second.
    GoTo(day.AddHours(6.99));
    EXPECT_THAT(states(), ElementsAre(TimeNotArrived, TimeNotArrived, TimeNotArrived));
    GoTo(day.AddHours(12.5));
    EXPECT_THAT(states(), ElementsAre(Passed, CanReceive, TimeNotArrived));
    const int gold = player.Gold();
    // Each entry is tried through the record and by a direct request, which makes eight attempts.
    // Period 0 is over and period 2 has not come, so just one attempt, for period 1, may pay.
    for (const int period : {0, 1, 1, 2}) {
        record.ReceiveDailyPeriodRwd(period);
        Ask("ReceiveDailyPeriodRwd", {period});
    }
    // The gold gained is written in the form of the table's reward text, so this holds as long as
    // period 1 gives gold and nothing else.
    EXPECT_EQ(Format("R-JB:{0}", player.Gold() - gold),
              CfgDataCollection::GetDailyPeriodRwdCfgData().GetPeriod(1)->reward);
    GoTo(day.AddHours(20));
    // A period that was used stays Received after its hours, while a missed one shows as Passed.
    // At half past twelve the next day the second can be taken again.
    EXPECT_THAT(states(), ElementsAre(Passed, Received, CanReceive));
    GoTo(day.AddHours(24 + 12.5));
    EXPECT_THAT(states(), ElementsAre(Passed, CanReceive, TimeNotArrived));
    EXPECT_THAT(faults, IsEmpty());
}

TEST_F(RewardTasksTest, AFestivalRewardsLoginsInTheirOrder) {
    FestivalLoginRwdProfile& record = ProfileMgr::FestivalLoginRwdProfile();
    const auto& festivals = CfgDataCollection::GetFestivalLoginRwdCfgData().GetAllPeriod();
    const FestivalLoginCfgItem &first = festivals.at(0), &second = festivals.at(1);
    double wait = 0;
    // Tries the client's record and then the server directly, and tells whether either brought
    // goods.
    const auto claim = [&](int day) {
        const Json before = Owned();
        record.ReceiveFestivalLoginRwd(day);
        Ask("ReceiveFestivalLoginRwd", {record.FestivalId(), day});
        return Owned() != before;
    };
    GoTo(first.startTime.AddHours(1));
    EXPECT_FALSE(claim(2));
    // The first reward is claimed on the opening day, the second two days after it, the third
    // three days after it. The place in the list follows the logins and not the calendar, so the
    // missed day costs no reward.
    for (int day = 1; day <= std::ssize(first.rewardList); ++day) {
        // He misses the second day of the festival.
        GoTo(first.startTime.AddDays(day == 1 ? 0 : day).AddHours(2));
        EXPECT_EQ(record.GetActiveRewardDayIdx(wait), day);
        EXPECT_EQ(wait, 0);
        EXPECT_TRUE(claim(day));
        // On the last round day + 1 lies beyond the list, and that has to be refused too.
        EXPECT_FALSE(claim(day + 1)) << "one a day";
    }
    // The index is -2 when the festival still runs but its rewards are all taken, and -1 once it
    // is over. The next festival begins at 1 again, whatever was taken in the first.
    EXPECT_EQ(record.GetActiveRewardDayIdx(wait), -2);
    GoTo(first.endTime.AddHours(1));
    EXPECT_EQ(record.GetActiveRewardDayIdx(wait), -1);
    GoTo(second.startTime.AddHours(1));
    EXPECT_EQ(record.GetActiveRewardDayIdx(wait), 1);
    EXPECT_TRUE(claim(1));
    EXPECT_THAT(faults, IsEmpty());
}
