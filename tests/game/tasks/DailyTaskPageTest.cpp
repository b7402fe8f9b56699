/*
 * Plays through the page of daily tasks and checks when a claim is accepted and when its request
 * leaves. The fixture fills the profiles with fixed records, and the setters replace a record the
 * way a server's answer would. Rewards fly across the screen first, so the tests look once before
 * and once after a Wait.
 */
#include <gmock/gmock.h>

#include "engine/data/Format.h"
#include "game/chests/ScoreChestProfile.h"
#include "game/common/Messenger.h"
#include "game/common/MessengerName.h"
#include "game/player/ProfileMgr.h"
#include "game/player/TimeManager.h"
#include "game/tasks/pages/DailyTask_TaskCollection.h"
#include "game/tasks/pages/PopPage_DailyTask.h"
#include "game/ui/pages/PageMgr.h"
#include "game/ui/widgets/StatusManager.h"
#include "tests/game/PageFixture.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// In UTC this is 12:26:40, far enough from midnight that the waits do not change the day.
constexpr double Noon = 1.6e9;

struct DailyTaskPageTest : PageFixture {
    DailyTaskPageTest() {
        SceneObject::Create("status")->Add<StatusManager>();
        TimeManager::InstAC()->ResetServerTime(Noon * 1000);
        // The first slot is finished and has a reward. The second was received at this very moment
        // and becomes due 2 seconds later, which falls into the last wait of the first test.
        ProfileMgr::CommonTaskProfile().LoadProfile(R"({"slot": {
            "s1": {"id": 1, "cur": 2, "rwd": "gold:100"}, "s2": {"id": 5, "itv": 2, "rcv": 1600000000}}})");
        SetScore(40);
    }

    // The half second lets the page open, and requests sent by the opening itself are dropped.
    DailyTask_TaskCollection& Open() {
        AbstractPage* page = PageMgr::ShowPopPage<PopPage_DailyTask>();
        Wait(0.5f);
        requests.Take();
        return *dynamic_cast<DailyTask_TaskCollection*>(page->CurrentShownTabPage());
    }
    static void SetScore(int score) {
        ProfileMgr::ScoreChestProfile() =
            ReadRecord<ScoreChestProfile>(Format(R"({{"score": {0}, "target": 100, "id": 63}})", score));
    }
    // Marks the gifts up to this number as received: with 2, the first two have st 1 and the third
    // has 0. The record carries today's date, and the broadcast makes an open page take it over.
    static void SetGifts(int received) {
        Json gifts;
        for (int id = 1; id <= 3; ++id)
            gifts.Set(std::to_string(id),
                      Json::Object{{"st", int{id <= received}}, {"jf", 5}, {"rwd", "T1:2"}});
        const Json record = Json::Object{{"day", TimeManager::Inst()->ClientToday()}, {"chest", gifts}};
        ProfileMgr::FreeChestProfile() = ReadRecord<FreeChestProfile>(record);
        Messenger::Broadcast(MessengerName::MSG_UserProfileUpdate);
    }
};

}  // namespace

TEST_F(DailyTaskPageTest, ClaimsWaitUntilTheFullChestIsOpened) {
    SetScore(100);
    const auto& tasks = Open();
    UGUITask_Common& done = *tasks.commonTasks[0];
    EXPECT_TRUE(tasks.scoreChest->CanReceive);
    // The score chest is full, so this tap must leave the task as it was.
    done.OnTapReceive();
    Wait(1);
    EXPECT_TRUE(done.CanReceive);
    SetScore(40);
    done.OnTapReceive();
    // A second tap while the reward flies must not lead to a second request.
    done.OnTapReceive();
    EXPECT_FALSE(done.CanReceive);
    EXPECT_THAT(requests.Take(), IsEmpty()) << "the reward still flies";
    Wait(2);
    EXPECT_THAT(requests.Take(),
                ElementsAre("* RequestRefreshCommonTask s2", "* ReceiveCommonTaskReward s1"));
    EXPECT_FALSE(tasks.commonTasks[2]->Object()->IsActive()) << "there is no third slot";
}

TEST_F(DailyTaskPageTest, TheLastGiftIsSeenUntilItsRewardHasFlown) {
    SetGifts(2);
    UGUITask_FreeChest& gifts = *Open().freeChest;
    UGUIFreeChestItem& last = *gifts.ChestItems.GetItem(2);
    EXPECT_EQ(last.StateIdx, 1);
    last.OnTapReceive();
    // Unlike the claim of a task, this request leaves at once.
    EXPECT_THAT(requests.Take(), ElementsAre("* ReceiveFreeChest 3"));
    // Stands for the server's answer that all gifts are received. The list has to stay until the
    // reward has landed, and then gives way to the countdown.
    SetGifts(3);
    EXPECT_EQ(gifts.ChestItems.Count(), 3);
    EXPECT_FALSE(gifts.IsCountDown);
    Wait(3);
    EXPECT_EQ(gifts.ChestItems.Count(), 0);
    EXPECT_TRUE(gifts.IsCountDown);
}
