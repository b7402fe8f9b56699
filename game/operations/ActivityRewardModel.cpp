/*
 * Opens the explanation of a tapped reward beside its picture.
 */
#include "game/operations/ActivityRewardModel.h"

#include "game/operations/ActivityRewards.h"

void ActivityRewardModel::Click() { ActivityRewards::ShowOARewardBubble(reward, RewardPos, RewardSize); }
