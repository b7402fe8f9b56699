/*
 * Tests the rules behind the daily tasks, the free gifts and the score chest without a page.
 * Profiles are filled from records, the clock is set by hand, and the requests that leave are
 * compared with what the state allows. Most cases sit right at a limit, a second before or after
 * it, or repeat a call that may have an effect just once.
 */
#include <gmock/gmock.h>

#include "game/chests/FreeChestCfgData.h"
#include "game/chests/FreeChestProfile.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/assets/ABManager.h"
#include "game/config/CfgDataCollection.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/player/UserProfile.h"
#include "game/tasks/CommonTaskProfile.h"
#include "tests/game/SentRequests.h"
#include "tests/game/TablesFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct DailyTasksTest : TablesFixture {
    SentRequests sent;
    // The profiles ask this clock for the time, so the tests move it instead of waiting.
    TimeManager* clock = SceneObject::Create("clock")->Add<TimeManager>();
    CommonTaskProfile tasks;
    FreeChestProfile gifts;

    DailyTasksTest() {
        GameFramework::ABManager::LoadInstalled(GameFramework::DesignTables);
        // This is 1970-01-03, the date that the records below use as today.
        SetTime(2 * 86400);  // this is a Saturday
    }
    void SetTime(double seconds) { clock->ResetServerTime(seconds * 1000); }
};

}  // namespace

TEST_F(DailyTasksTest, OnlyAskForWhatIsPossible) {
    // Task 1 asks for two victories in missions.
    tasks.LoadProfile(R"({"replace": "1970-01-02", "slot": {
        "todo": {"id": 1, "cur": 1, "itv": 600, "rwd": "gold:100,diamond:5,none,T1:x,gold:20"},
        "done": {"id": 1, "cur": 3, "itv": 600}, "early": {"id": 1, "cur": 1, "itv": 600, "rcv": 172201},
        "over": {"id": 1, "cur": 2, "itv": 600, "rcv": 172100}, "gone": {"id": 999999, "cur": 5, "rwd": "gold:1"}}})");
    const auto& todo = *tasks.GetCommonTaskRecordDetail("todo");
    EXPECT_EQ(todo.GetFirstRewardType(), "gold");
    // Amounts of the first type are added up, 100 + 20, even with others between them. Parts
    // without a number are passed over.
    EXPECT_EQ(todo.GetFirstRewardAmount(), 120);
    EXPECT_EQ(todo.Progress(), 0.5f);
    EXPECT_EQ(tasks.GetCommonTaskRecordDetail("early")->GetTimeToNext(), 1);
    EXPECT_EQ(tasks.GetCommonTaskRecordDetail("gone")->GetFirstRewardType(), "");
    // Just "done" counts: "over" was received already, and "gone" has no task to fulfil.
    EXPECT_EQ(tasks.GetCanReceiveTaskCount(), 1);
    // Each slot gets all the calls, several of them repeatedly, and "none" is not even in the
    // record. Three requests in total show that both wrong states and repeats are held back.
    for (const char* slot : {"todo", "done", "early", "over", "gone", "none"}) {
        for (int tap = 0; tap < 2; ++tap) tasks.ReceiveCommonTaskReward(slot);
        for (int second = 0; second < 3; ++second) tasks.RequestRefreshCommonTask(slot);
        tasks.ManualReplaceCommonTask(slot);
    }
    EXPECT_THAT(sent.Take(), ElementsAre("* ManualReplaceCommonTask todo", "* ReceiveCommonTaskReward done",
                                         "* RequestRefreshCommonTask over"));
    // A record with today's date uses up the replacement of the day.
    tasks.LoadProfile(R"({"replace": "1970-01-03"})");
    EXPECT_FALSE(tasks.CanReplaceToday());
    EXPECT_THAT(logged, IsEmpty());
}

TEST_F(DailyTasksTest, GiftsComeOneAfterAnother) {
    using enum FreeChestState;
    const int interval = CfgDataCollection::GetFreeChestCfgData().Interval();
    // The keys are out of order on purpose of the test: the number decides the sequence, not the
    // position. The pause counts from "time", when the first gift was received.
    gifts = ReadRecord<FreeChestProfile>(R"({"day": "1970-01-03", "time": 172800, "chest": {
        "3": {"rwd": "trunk:1"}, "1": {"st": 1, "rwd": "gold:9"}, "2": {"jf": 5, "rwd": "gold"}}})");
    const auto states = [&] {
        return std::vector{gifts.GetFreeChestStateBrief(1), gifts.GetFreeChestStateBrief(2),
                           gifts.GetFreeChestStateBrief(3), gifts.GetFreeChestStateBrief(4)};
    };
    SetTime(172800 + interval);
    // Exactly at the end of the pause the second gift is still closed, and one second later it is
    // open. The third waits for the second, and the fourth does not exist.
    EXPECT_THAT(states(), ElementsAre(Received, Lumet, Idle, Idle));
    SetTime(172800 + interval + 1);
    EXPECT_THAT(states(), ElementsAre(Received, WaitReceive, Idle, Idle));
    EXPECT_EQ(gifts.GetFreeChest(2)->rewardType, "") << "no amount";
    EXPECT_TRUE(gifts.IsInFreeChestDay());
    // The gift is locked as soon as the claim is sent, so it cannot be claimed again before an
    // answer.
    gifts.ReceiveFreeChest(2);
    EXPECT_FALSE(gifts.AnyChestCanReceive()) << "the server has not answered";
    EXPECT_FALSE(gifts.IsStale());
    // The next day begins, and the record still carries the old date.
    SetTime(3 * 86400);
    EXPECT_TRUE(gifts.IsStale());
    gifts.RequestRefreshFreeChest();
    // Asking is enough to end the stale state, which keeps the request from being sent over and
    // over.
    EXPECT_FALSE(gifts.IsStale());
    EXPECT_THAT(sent.Take(), ElementsAre("* ReceiveFreeChest 2", "* RequestRefreshFreeChest"));
}

TEST_F(DailyTasksTest, GiftsComeBackNextWeek) {
    const FreeChestCfgData& table = CfgDataCollection::GetFreeChestCfgData();
    constexpr double Week = 604800;
    EXPECT_EQ(table.GetAllPeriod().size(), 1u);
    // The period starts at whole multiples of a week. At 100 seconds past the second one, the next
    // start is the third, 604700 seconds away.
    EXPECT_EQ(table.TimeToNextNearestPeriod(Week - 100), 100);
    EXPECT_EQ(table.TimeToNextNearestPeriod(2 * Week + 100), Week - 100);
}

TEST_F(DailyTasksTest, AScoreChestWithoutAnIdIsNone) {
    ScoreChestProfile chest;
    struct Case {
        const char* record;
        bool canReceive;
    };
    const Case cases[] = {{R"({"score": 100, "target": 100, "id": 63})", true},
                          {R"({"score": 99, "target": 100, "id": 63})", false},
                          {R"({"score": 100, "target": 100})", false},
                          {"{}", false}};
    EXPECT_FALSE(chest.CanReceive());
    for (const auto& [record, canReceive] : cases) {
        chest = ReadRecord<ScoreChestProfile>(record);
        EXPECT_EQ(chest.CanReceive(), canReceive) << record;
    }
}
