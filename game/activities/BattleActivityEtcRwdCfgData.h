#pragma once

#include <unordered_map>

#include "engine/data/Json.h"
#include "game/common/Dictionaries.h"
#include "game/common/RewardContentItem.h"
#include "game/config/ICfgData.h"

/// What battle events give besides their battles: battleActivityBoxMap.json and battleActivityStageRwd.json.
class BattleActivityEtcRwdCfgData : public ICfgData {
public:
    /// The chest that grows with the battles won in the event; -1 when there is none.
    int GetActivityBoxId(const engine::Text& activityName) const;

    /// The stages that have a reward of their own.
    const std::vector<int>& GetRewardStageList(const engine::Text& activityName) const;
    /// None for another stage.
    const RewardContentItem* GetStageRewardDetail(const engine::Text& activityName, int stage) const;

    void LoadConfig() override;

private:
    struct StageRewards {
        std::vector<int> stages;
        std::vector<RewardContentItem> rewards;  // one for each
    };
    using Events = std::unordered_map<engine::Text, StageRewards>;

    static StageRewards ReadStages(const engine::Json& event);

    StringIntDictionary _boxes;
    Events _stageRewards;
};
