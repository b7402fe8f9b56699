#pragma once

#include "game/activities/StageRewardStatus.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/common/Dictionaries.h"

/// How far the player has come in a battle event. Some of its stages have a reward, and some events a chest
/// that grows with each stage that he wins.
class EventStages {
public:
    virtual ~EventStages() = default;

    /// The event's name in tables, texts and on the server.
    virtual engine::Text EventName() const = 0;
    /// The number of stages won.
    virtual int Stage() const = 0;
    virtual int MaxStage() const = 0;

    StageRewardStatus GetStageRewardStatus(int stage) const;
    bool HasAnyStageReward() const;
    void ReceiveStageReward(int stage);
    /// Notes that the player has the reward of this stage.
    void CountStageReward(int stage) { receivedStage |= 1 << stage; }

    /// The event's chest; -1 when there is none.
    int GetBoxId() const;
    /// The level of the chest. A player who has joined has at least the lowest one.
    int GetBoxLevel() const;
    /// What the chest gains by one more victory than so many.
    ModeChestCfgContent GetBoxGain(int victories) const;

protected:
    virtual void RequestStageReward(int stage) = 0;

    int receivedStage = 0;  // stages whose rewards were received: a bit for each, beginning with bit 1
};
