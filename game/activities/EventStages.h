#pragma once

#include "game/activities/StageRewardStatus.h"
#include "game/common/Dictionaries.h"

/// How far the player has come in a battle event. Some of its stages have a reward, and some events a chest
/// that grows with each stage that he wins.
class EventStages {
public:
    virtual ~EventStages() = default;

    /// As tables, texts and the server name it.
    virtual engine::Text EventName() const = 0;
    /// The number of stages won.
    virtual int Stage() const = 0;
    virtual int MaxStage() const = 0;

    StageRewardStatus GetStageRewardStatus(int stage) const;
    bool HasAnyStageReward() const;
    void ReceiveStageReward(int stage);
    /// He has it.
    void CountStageReward(int stage) { receivedStage |= 1 << stage; }

    /// -1 when there is none.
    int GetBoxId() const;
    /// Whoever has joined has at least the smallest one.
    int GetBoxLevel() const;

protected:
    virtual void RequestStageReward(int stage) = 0;

    int receivedStage = 0;  // a bit for each stage, from bit 1 on
};
