/*
 * Fills the cards when the page comes in and again on a profile update, while a routine started in
 * the same call advances their countdowns once a second.
 */
#include "game/tasks/pages/DailyTask_TaskCollection.h"

#include "game/common/MessengerName.h"
#include "game/player/net/Server.h"
#include "game/ui/widgets/StatusManager.h"

using namespace engine;

void DailyTask_TaskCollection::OnBringIn() {
    // A hold left from an earlier visit would keep the supply card from updating and the gifts
    // from giving way to their countdown, so it is lifted before Refresh.
    StatusManager::HoldDailyTasks(false);
    scroll->SetNormalizedPosition({0, 1});
    Refresh();
    Listen(MessengerName::MSG_UserProfileUpdate, &DailyTask_TaskCollection::Refresh);
    StartRoutine(RefreshPerSec());
    // Sends the requests that wait, since the server counts the player's progress by them.
    if (Server::Exist()) Server::Inst()->Flush();
}

void DailyTask_TaskCollection::Refresh() {
    scoreChest->RefreshUIScoreChest();
    freeChest->RefreshUIFreeChestItemGroup();
    pvpChest->Refresh();
    // Slot keys count from 1: the card at index 0 shows slot "s1".
    for (size_t i = 0; i < commonTasks.size(); ++i) commonTasks[i]->Refresh("s" + std::to_string(i + 1));
}

Routine DailyTask_TaskCollection::RefreshPerSec() {
    while (true) {
        freeChest->RefreshPerSec();
        pvpChest->RefreshPvpBonus();
        for (const auto& task : commonTasks) task->DoTiming();
        co_await RealSeconds(1);
    }
}
