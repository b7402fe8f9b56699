#pragma once

#include "localserver/requests/Requests.h"

/// What the player does each day, and the gifts that he gets for coming.
class TaskRequests : public Requests {
public:
    void ReceiveCommonTaskReward(const engine::Text& slot);
    void RequestRefreshCommonTask(const engine::Text& slot);
    void ManualReplaceCommonTask(const engine::Text& slot);

    void ReceiveFreeChest(int number);
    /// Those of a new day come with the answer to any request.
    void RequestRefreshFreeChest() {}
    void ReceiveScoreChest();
    void ReceivePvpBonusPackage();
};
