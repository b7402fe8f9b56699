/*
 * Passes each request on to the class that keeps its rules, and brings the points for daily tasks
 * and supply packages to the daily gifts.
 */
#include "localserver/tasks/TaskRequests.h"

#include "localserver/chests/DailyGifts.h"
#include "localserver/tasks/Achievements.h"
#include "localserver/tasks/DailyTasks.h"
#include "localserver/tasks/SupplyPackage.h"

using namespace engine;

void TaskRequests::ReceiveCommonTaskReward(const Text& slot) {
    // The reward is received before the points are added, so an error there brings no points.
    DailyGifts(*this).AddPoints(DailyTasks(*player).Receive(slot, Seconds()));
}
void TaskRequests::ManualReplaceCommonTask(const Text& slot) {
    // The day is taken from when the request was made.
    DailyTasks(*player).Replace(slot, player->DayAt(madeAt));
}

void TaskRequests::ReceiveFreeChest(int number) { DailyGifts(*this).Receive(number); }
void TaskRequests::ReceiveScoreChest() { DailyGifts(*this).ReceiveScoreChest(); }
void TaskRequests::ReceivePvpBonusPackage() {
    DailyGifts(*this).AddPoints(SupplyPackage(*player).Receive(Seconds()));
}

void TaskRequests::ReceiveAchievmentReward(int id) { Achievements(*players, *player).Receive(id); }
