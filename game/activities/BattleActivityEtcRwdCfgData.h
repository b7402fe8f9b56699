#pragma once

#include <unordered_map>

#include "engine/data/Json.h"
#include "game/activities/GameTicketItem.h"
#include "game/common/Dictionaries.h"
#include "game/common/RewardContentItem.h"
#include "game/config/ActMode.h"
#include "game/config/GameMode.h"
#include "game/config/ICfgData.h"

/// The entry fees and rewards of battle events: battleActivityBoxMap.json, battleActivityStageRwd.json and
/// battleActivityTicket.json. Events have the names of their GameMode or ActMode.
class BattleActivityEtcRwdCfgData : public ICfgData {
public:
    /// The chest that grows with each victory in the event; -1 when there is none.
    int GetActivityBoxId(const engine::Text& activityName) const;

    /// The stages that have a reward of their own.
    const std::vector<int>& GetRewardStageList(const engine::Text& activityName) const;
    /// The reward of a stage; none for a stage without one.
    const RewardContentItem* GetStageRewardDetail(const engine::Text& activityName, int stage) const;

    /// The entry fee; none for an event that costs nothing, or that nobody can join.
    const GameTicketItem* GetGameTicketItem(const engine::Text& modeName) const;
    const GameTicketItem* GetTicketByGameMode(GameMode mode) const;  // for scripts
    const GameTicketItem* GetTicketByActMode(ActMode mode) const;    // for scripts

    void LoadConfig() override;

private:
    struct StageRewards {
        std::vector<int> stages;
        std::vector<RewardContentItem> rewards;  // one for each stage
    };
    using Events = std::unordered_map<engine::Text, StageRewards>;

    static StageRewards ReadStages(const engine::Json& event);

    StringIntDictionary _boxes;
    Events _stageRewards;
    std::unordered_map<engine::Text, GameTicketItem> _tickets;
};
