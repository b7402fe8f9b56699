#pragma once

#include <unordered_map>

#include "engine/data/Json.h"
#include "game/activities/GameTicketItem.h"
#include "game/common/Dictionaries.h"
#include "game/common/RewardContentItem.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/ICfgData.h"

/// What battle events ask for and give, besides their battles: battleActivityBoxMap.json,
/// battleActivityStageRwd.json and battleActivityTicket.json. Events are named as their GameMode or ActMode.
class BattleActivityEtcRwdCfgData : public ICfgData {
public:
    /// The chest that grows with the battles won in the event; -1 when there is none.
    int GetActivityBoxId(const engine::Text& activityName) const;

    /// The stages that have a reward of their own.
    const std::vector<int>& GetRewardStageList(const engine::Text& activityName) const;
    /// None for another stage.
    const RewardContentItem* GetStageRewardDetail(const engine::Text& activityName, int stage) const;

    /// None for an event that asks for nothing, or that nobody can join.
    const GameTicketItem* GetGameTicketItem(const engine::Text& modeName) const;
    const GameTicketItem* GetTicketByGameMode(GameMode mode) const;
    const GameTicketItem* GetTicketByActMode(ActMode mode) const;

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
    std::unordered_map<engine::Text, GameTicketItem> _tickets;
};
