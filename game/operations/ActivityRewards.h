#pragma once

#include "game/operations/ActivityRewardModel.h"
#include "game/ui/binding/Collection.h"

/// Shows the rewards of activities, which tables write as "R-JB:500,LT-ID-C01:3". Pages use this class as a
/// part of ActivityManager.
class ActivityRewards {
public:
    static void GetActivityRewardModel(const engine::Text& rwd,
                                       UIBinding::Collection<ActivityRewardModel>& models);
    static void GetSingleActivityRewardModel(const engine::Text& rewardStr, ActivityRewardModel& model);
    /// Explains a reward beside its picture, or shows what is in the chest.
    static void ShowOARewardBubble(const engine::Text& rewardStr, const engine::Vector3& pos,
                                   const engine::Vector2& size);
};
