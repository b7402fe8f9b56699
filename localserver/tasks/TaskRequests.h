#pragma once

#include "localserver/Requests.h"

/// Requests for daily tasks, gifts and achievements.
class TaskRequests : public Requests {
public:
    void ReceiveCommonTaskReward(const engine::Text& slot);
    /// Only lets the game know: a new task is drawn with the first request after its time has come.
    void RequestRefreshCommonTask(const engine::Text&) { wantsProfile = true; }
    void ManualReplaceCommonTask(const engine::Text& slot);

    void ReceiveFreeChest(int number);
    /// Does nothing, since the gifts of a new day come with the answer to any request.
    void RequestRefreshFreeChest() {}
    void ReceiveScoreChest();
    void ReceivePvpBonusPackage();

    void ReceiveAchievmentReward(int id);
};
