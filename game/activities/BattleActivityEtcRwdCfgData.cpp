/*
 * Loads three tables on chests, stage rewards and entry fees, and answers lookups by event name.
 * The lookups by mode turn the mode into its name first. Pointers and references handed out lead
 * into the loaded maps, so they must not be kept across another LoadConfig.
 */
#include "game/activities/BattleActivityEtcRwdCfgData.h"

#include <algorithm>

#include "engine/core/FindOr.h"
#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

int BattleActivityEtcRwdCfgData::GetActivityBoxId(const Text& activityName) const {
    return FindOr(_boxes, activityName, -1);
}

const std::vector<int>& BattleActivityEtcRwdCfgData::GetRewardStageList(const Text& activityName) const {
    // Static, so that the reference returned for an unknown event stays valid.
    static const StageRewards None;
    const auto event = _stageRewards.find(activityName);
    return (event != _stageRewards.end() ? event->second : None).stages;
}

const RewardContentItem* BattleActivityEtcRwdCfgData::GetStageRewardDetail(const Text& activityName,
                                                                           int stage) const {
    const auto event = _stageRewards.find(activityName);
    if (event == _stageRewards.end()) return nullptr;
    const auto& [stages, rewards] = event->second;
    const auto found = std::ranges::find(stages, stage);
    // Stages and rewards run in parallel: the position of the stage is also that of its reward.
    return found != stages.end() ? &rewards[found - stages.begin()] : nullptr;
}

const GameTicketItem* BattleActivityEtcRwdCfgData::GetGameTicketItem(const Text& modeName) const {
    const auto ticket = _tickets.find(modeName);
    return ticket != _tickets.end() ? &ticket->second : nullptr;
}

const GameTicketItem* BattleActivityEtcRwdCfgData::GetTicketByGameMode(GameMode mode) const {
    return GetGameTicketItem(ToText(mode));
}

const GameTicketItem* BattleActivityEtcRwdCfgData::GetTicketByActMode(ActMode mode) const {
    return GetGameTicketItem(ToText(mode));
}

/// Reads a row such as {"3": {"JB": 500}, "6": {"BP-A": 2}}
BattleActivityEtcRwdCfgData::StageRewards BattleActivityEtcRwdCfgData::ReadStages(const Json& event) {
    StageRewards read;
    for (const auto& [stage, reward] : event.Members()) {
        const auto number = ReadNumber<int>(stage);
        // An empty reward has to be refused here, because the next line takes its first member.
        if (!number || reward.Members().empty()) throw Error("no reward of a stage: " + stage);
        // Only the first member counts; further ones are ignored.
        const auto& [kind, amount] = *reward.Members().begin();
        // The key "BP-A" with 2 gives "BP", "A" and the amount 2. "JB" has no second part, which
        // is then left empty.
        const auto parts = Split(kind, '-');
        read.stages.push_back(*number);
        read.rewards.push_back(
            {parts[0], parts.size() > 1 ? Text(parts[1]) : Text(), DataUtil::TryGetInt(reward, kind, 0)});
    }
    return read;
}

void BattleActivityEtcRwdCfgData::LoadConfig() {
    const ConfigTable table("battleActivityBoxMap");
    // Everything is read into locals and moved into the members at the end. If a table throws on
    // the way, the old data stays complete.
    StringIntDictionary boxes;
    for (const auto& [activity, box] : table.Root().Members())
        boxes[activity] = DataUtil::TryGetInt(table.Root(), activity, -1);
    Events stageRewards;
    const ConfigTable stages("battleActivityStageRwd");
    for (const auto& [activity, event] : stages.Root().Members()) stageRewards[activity] = ReadStages(event);
    std::unordered_map<Text, GameTicketItem> tickets;
    ConfigTable("battleActivityTicket").ForEachRow([&tickets](const ConfigRow& row) {
        // The flag is set only by a 1 in "ff"; a missing one counts as 0.
        tickets[row.Name()] = {row.Read<int>("ff", 0) == 1, DataUtil::ParseCost(row.Read<Text>("pri"), ':'),
                               row.Value()};
    });
    _boxes = std::move(boxes);
    _stageRewards = std::move(stageRewards);
    _tickets = std::move(tickets);
}
