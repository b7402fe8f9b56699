#pragma once

#include "localserver/Requests.h"

/// Requests for daily tasks, gifts and achievements.
class TaskRequests : public Requests {
public:
    void ReceiveCommonTaskReward(const engine::Text& slot);
    void RequestRefreshCommonTask(const engine::Text& slot);
    void ManualReplaceCommonTask(const engine::Text& slot);

    void ReceiveFreeChest(int number);
    /// Does nothing, since the gifts of a new day come with the answer to any request.
    void RequestRefreshFreeChest() {}
    void ReceiveScoreChest();
    void ReceivePvpBonusPackage();

    void ReceiveAchievmentReward(int id);
};
