/*
 * Reads the level fund's terms and tasks from its config and answers lookups on them. A task's id
 * is its place in the list, and players' records refer to it, so the order of the rows matters.
 */
#include "game/operations/FundationCfgData.h"

#include "engine/data/Numbers.h"
#include "engine/data/Texts.h"
#include "game/common/GameConfig.h"
#include "game/common/LanguageManager.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

/// Reads "l_5:50": 50 diamonds for level 5.
RewardTaskCfgItem ReadTask(const ConfigRow& row) {
    const auto parts = Split(row.Value().ToText(), ':');
    const std::string target = parts[0].Str();
    // The shortest target is a letter, a separator and one digit.
    if (parts.size() != 2 || target.size() < 3) row.Fail("task", "no target and diamonds");
    // "l_5:50" becomes type "l", amount 5 and reward "R-ZS:50". An amount that is no number
    // becomes 0.
    return {.targetType = target.substr(0, 1),
            .targetAmount = ReadNumber<int>(target.substr(2)).value_or(0),
            .reward = "R-ZS:" + parts[1]};
}

}  // namespace

const RewardTaskCfgItem* FundationCfgData::GetTask(int taskId) const {
    return taskId >= 0 && taskId < std::ssize(taskList) ? &taskList[static_cast<size_t>(taskId)] : nullptr;
}

Text FundationCfgData::GetRebatPercent() const {
    // P0 shows a fraction as a whole percentage, so 1.5 reads as 150.
    return LanguageManager::GetValue("Profit", Format("{0:P0}", rebat));
}

Text FundationCfgData::GetTag() const {
    using namespace GameFramework;
    return GameConfig::Region() == ServerRegion::Global ? tag + "Global" : tag;
}

void FundationCfgData::LoadConfig() {
    const Json::Member root{"", ConfigTable("fundation").Root()};
    const ConfigRow fund("fundation", root);
    // The tasks are gathered apart and then replace the old list, so that loading again doesn't
    // append them twice.
    std::vector<RewardTaskCfgItem> tasks;
    fund.ForEachRow("task", [&](const ConfigRow& row) { tasks.push_back(ReadTask(row)); });
    tag = fund.Read<Text>("tag");
    rebat = fund.Read<float>("rb");
    sustain = fund.Read<int>("t");
    firstLevel = fund.Read<int>("lv");
    price = fund.Read<float>("tg");
    taskList = std::move(tasks);
}
