#pragma once

#include "game/operations/ActivityRewardModel.h"
#include "game/ui/binding/Collection.h"

/// Something that an activity asks of the player, with its rewards.
class ActivityTargetModel : public UIBinding::ItemContext {
public:
    UIBinding::Property<engine::Text> Tip;
    /// A RewardTaskState, or 3 when its time is over.
    UIBinding::IntProperty State;
    UIBinding::Collection<ActivityRewardModel> RewardList;

    // Only tasks have these.
    UIBinding::Property<float> Progress;  // from 0 to 1
    UIBinding::Property<engine::Text> ProgressStr;

    /// Whether the level fund has been paid, which has to come first.
    UIBinding::BoolProperty CanReceive;
    /// What a festival's present costs.
    UIBinding::Collection<ActivityRewardModel> CollectList;
};
