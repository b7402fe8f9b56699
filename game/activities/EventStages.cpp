/*
 * Decides which stage rewards of a battle event can be claimed and how large its chest is. The
 * derived event supplies its name and stages, the tables are looked up by that name, and
 * receivedStage holds what was already taken.
 */
#include "game/activities/EventStages.h"

#include <algorithm>

#include "game/activities/BattleActivityEtcRwdCfgData.h"
#include "game/chests/ModeChestRewardCfgData.h"
#include "game/config/CfgDataCollection.h"

namespace {

const BattleActivityEtcRwdCfgData& Rewards() { return CfgDataCollection::GetBattleActivityEtcRwdCfgData(); }

}  // namespace

StageRewardStatus EventStages::GetStageRewardStatus(int stage) const {
    if (stage < 1 || stage > MaxStage() || stage > Stage()) return StageRewardStatus::NotAchieve;
    // The shift comes before the mask, so stage 3 tests the value 8.
    return receivedStage & 1 << stage ? StageRewardStatus::Received : StageRewardStatus::Achieved;
}

bool EventStages::HasAnyStageReward() const {
    // Asks only about the listed stages, since a won stage without a reward would count as
    // Achieved, too.
    return std::ranges::any_of(Rewards().GetRewardStageList(EventName()), [this](int stage) {
        return GetStageRewardStatus(stage) == StageRewardStatus::Achieved;
    });
}

void EventStages::ReceiveStageReward(int stage) {
    if (GetStageRewardStatus(stage) == StageRewardStatus::Achieved) RequestStageReward(stage);
}

int EventStages::GetBoxId() const { return Rewards().GetActivityBoxId(EventName()); }

ModeChestCfgContent EventStages::GetBoxGain(int victories) const {
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    const int box = GetBoxId(), lowest = chests.GetMinChestLevel(box);
    if (victories >= chests.GetMaxChestLevel(box)) return {};
    // Both levels are raised to the lowest one: if that is 1, the step from 0 to 1 victories gains
    // nothing, because the player already has level 1.
    return chests.GetModeChestTotalReward(box, std::max(victories + 1, lowest)) -
           chests.GetModeChestTotalReward(box, std::max(victories, lowest));
}

int EventStages::GetBoxLevel() const {
    const ModeChestRewardCfgData& chests = CfgDataCollection::GetModeChestRewardCfgData();
    return std::max(std::min(Stage(), chests.GetMaxChestLevel(GetBoxId())),
                    chests.GetMinChestLevel(GetBoxId()));
}
