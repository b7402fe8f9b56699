/*
 * Plays requests about common tasks against the local server and checks how tasks are counted,
 * rewarded and replaced. Each test writes a player's JSON file, passes requests through Send and
 * reads the stored result back with Profile(), while refused requests leave a message in faults.
 * Requests can carry their own time in milliseconds, which decides when a task is due, whereas the
 * tasks keep their interval in seconds.
 */
#include "localserver/tasks/TaskRequests.h"

#include "game/config/ExpDataMgr.h"
#include "tests/game/battle/WonBattle.h"
#include "tests/game/player/GameServerFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

struct TaskRequestsTest : GameServerFixture {};

}  // namespace

TEST_F(TaskRequestsTest, CountsWhatATaskAsksFor) {
    // The tasks are to win two missions, to shoot down eight planes, and to raise a plane by a level.
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 60,
        "Gold": 900, "OwnerPlanes": ["C01"], "Blueprint": {"C01": 10},
        "MapStatus": {"pos": {"a1": {"bt": 2, "code": "2_1"}, "a2": {"bt": 2, "code": "2_1"}}}, "CommonTask": {"slot": {
        "s1": {"id": 1, "itv": 600, "rwd": "gold:100"}, "s2": {"id": 3, "rwd": "gold:1"}, "s3": {"id": 18, "rwd": "T1:3"}}}}})");
    // CommonTask is stored as a text that holds JSON, so it is parsed a second time. As lambdas
    // these read the profile anew after every Send.
    const auto tasks = [this] { return *Json::Parse(Profile()["CommonTask"].ToText()); };
    const auto score = [this] { return (*Json::Parse(Profile()["ScoreChest"].ToText()))["score"]; };
    const auto fight = [](int result, const char* posId) {
        BattleStatus duel = WonBattle(GameMode::Map_Duel, 1, posId);
        // A negative result replaces all events of the battle by the mission result alone, so a
        // lost battle brings no planes shot down either.
        if (result < 0) duel.Events = {{.Code = MissionResult, .Value = result}};
        return WriteRecord(duel);
    };
    Send({Request("CalcBattleResult", {fight(1, "a1")}), Request("CalcBattleResult", {fight(-1, "a2")}),
          Request("UpgradePlaneLevel", {"C01"})});
    // The lost battle does not count: s1 has one of its two wins, and the three planes of s2 come
    // from the battle that was won.
    EXPECT_EQ(tasks()["slot"]["s1"]["cur"], Json(1));
    EXPECT_EQ(tasks()["slot"]["s2"]["cur"], Json(3));
    EXPECT_EQ(tasks()["slot"]["s3"]["cur"], Json(1));
    Send({Request("ReceiveCommonTaskReward", {"s1"})});
    EXPECT_THAT(faults, ElementsAre(HasSubstr("no reward in s1")));

    // The refusal above was expected; it is removed so that the later check meets only new faults.
    faults.clear();
    const double gold = *Profile()["Gold"].Number();
    Send({Request("CalcBattleResult", {fight(1, "a2")})});
    // The battle itself pays gold too. Taking the sum after it leaves exactly the 100 of the task
    // as the difference below.
    const double won = *Profile()["Gold"].Number();
    EXPECT_GT(won, gold);
    constexpr double Now = 1e12;
    Send({RequestAt(Now, "ReceiveCommonTaskReward", {"s1"})});
    EXPECT_EQ(Profile()["Gold"], Json(static_cast<int64_t>(won) + 100));
    EXPECT_EQ(score(), Json(10));
    // The interval of s1 is 600 seconds, which is 600'000 milliseconds after the reward was
    // received. At 599'000 the slot still holds the received task, at 600'000 it gets a new one
    // whose rcv is 0.
    Send({RequestAt(Now + 599'000, "RequestRefreshCommonTask", {"s1"})});
    EXPECT_GT(tasks()["slot"]["s1"]["rcv"].Number(), 0) << "it is a second too early";
    Send({RequestAt(Now + 600'000, "RequestRefreshCommonTask", {"s1"})});
    EXPECT_NE(tasks()["slot"]["s1"]["id"], Json(1)) << "another one";
    EXPECT_EQ(tasks()["slot"]["s1"]["rcv"].Number(), 0);

    // Both requests bear the same day, so the first replaces its task and the second is refused,
    // although it names another slot.
    Send({RequestAt(Now, "ManualReplaceCommonTask", {"s2"}),
          RequestAt(Now, "ManualReplaceCommonTask", {"s1"})});
    EXPECT_NE(tasks()["slot"]["s2"]["id"], Json(3));
    EXPECT_THAT(faults.back(), HasSubstr("has replaced a task today"));
}

TEST_F(TaskRequestsTest, AmmunitionFromTheMarketCountsToo) {
    // The missile and the cannon count for the task in s3, the third offer does not. The file is
    // written again for each offer, so every count starts from nothing, and the cost of 0 lets a
    // player without gold buy.
    for (const auto& [offer, count] : {std::pair("Missile-M6", 1), {"Cannon-C6", 1}, {"T-T1", 0}}) {
        Files::Write(folders.root + "/players/ana.json",
                     R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 60,
            "OwnerPlanes": ["C01"], "CommonTask": {"slot": {"s1": {"id": 1}, "s2": {"id": 5}, "s3": {"id": 20}}},
            "MarketCurList": {")" +
                         std::string(offer) +
                         R"(": {"stock": 1, "amout": 10, "costType": "gold", "cost": 0}}}})");
        Send({Request("MarketPurchase", {offer})});
        EXPECT_EQ((*Json::Parse(Profile()["CommonTask"].ToText()))["slot"]["s3"]["cur"], Json(count))
            << offer;
    }
    EXPECT_THAT(faults, IsEmpty());
}

/// The player has opened no page that shows the task, and his battles are told later.
TEST_F(TaskRequestsTest, ADeedCountsForATaskThatWasDueByThen) {
    Files::Write(folders.root + "/players/ana.json", R"({"devices": ["phone"], "profile": {"id": 7, "Exp": 60,
        "MapStatus": {"pos": {"a1": {"bt": 2, "code": "2_1"}, "a2": {"bt": 2, "code": "2_1"}}}, "CommonTask": {"slot": {
        "s1": {"id": 1, "cur": 2, "itv": 600, "rcv": 1000000000}, "s2": {"id": 5}, "s3": {"id": 18}}}}})");
    // The server's clock is far past the due time in both cases, so only the time in the request
    // can make the difference between the two battles.
    Time::Simulate(1'000'009'000'000);
    const auto win = [this](double time, const char* posId) {
        Send({RequestAt(time, "CalcBattleResult", {WriteRecord(WonBattle(GameMode::Map_Duel, 1, posId))})});
        return (*Json::Parse(Profile()["CommonTask"].ToText()))["slot"]["s1"];
    };
    // The task was received at second 1'000'000'000 and waits 600 seconds. This battle comes one
    // second before that is over, so the slot keeps task 1.
    EXPECT_EQ(win(1'000'000'599'000, "a1")["id"], Json(1));
    const Json next = win(1'000'000'600'000, "a2");
    EXPECT_NE(next["id"], Json(1));
    // The new task is put in place before the battle is counted, so the very battle that comes at
    // the due time already adds to it.
    EXPECT_GT(next["cur"].Number(), 0);
}

/// This must hold for players of every level, and for those who have next to nothing.
TEST_F(TaskRequestsTest, EveryPlayerHasThreeTasksAndCanReplaceEach) {
    for (const int level : {3, 5, 6, 9, 10, 14, 15, 20, 21, 27, 28, 60})
        for (const char* slot : {"s1", "s2", "s3"}) {
            // The profile has no CommonTask at all, so the login has to deal the three tasks
            // before the second request can replace one.
            const Json profile = Json::Object{
                {"id", 7}, {"Exp", ExpDataMgr::Inst()->GetMinExp(level)}, {"OwnerPlanes", Json::List{"C01"}}};
            Files::Write(folders.root + "/players/ana.json",
                         Json(Json::Object{{"devices", Json::List{"phone"}}, {"profile", profile}}).Write());
            Send({Request("Login", {}), Request("ManualReplaceCommonTask", {slot})});
            EXPECT_EQ((*Json::Parse(Profile()["CommonTask"].ToText()))["slot"].Size(), 3u) << level;
        }
    // A refused replacement would leave a message here. Since the file is written afresh for each
    // slot, the limit of one replacement a day is not reached.
    EXPECT_THAT(faults, IsEmpty());
}
