/*
 * Loads the daily tasks by joining two tables: the numbers come from commonTask, the name and
 * description from the commonTaskDisplay entry with the same row name. Tasks are then looked up by
 * their row number.
 */
#include "game/tasks/CommonTaskCfgData.h"

#include "engine/data/Format.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

namespace {

CommonTaskCfgDetail ReadTask(const ConfigRow& row, const Json& names) {
    const auto number = [&row](const char* column) { return row.Read<int>(column, 0); };
    // Only checked here, since the player's record has the reward.
    const Json& reward = row.Value()["reward"];
    // The column has to be present, but may be null.
    if (!row.Value().Contains("reward") || !(reward.IsNull() || reward.Is<std::string>()))
        row.Fail("reward", "no text");
    if (!names.Contains(row.Name())) row.Fail("", "commonTaskDisplay has no name for it");
    const Json& display = names[row.Name()];
    // An entry that is no object gives empty texts.
    const auto name = [&display](const char* key) {
        return display.Is<Json::Object>() ? DataUtil::TryGetString(display, key, "") : Text();
    };
    // Filled by position, so the order must match the fields of CommonTaskCfgDetail.
    return {number("slot"),   number("typeId"), number("cond"), number("prob"),
            number("tgtNum"), number("score"),  name("name"),   name("desc")};
}

}  // namespace

Text CommonTaskCfgDetail::ToString() const {
    return Format(
        "[CommonTaskCfgDetail: slot={0}, typeId={1}, cond={2}, prob={3}, tgtNum={4}, score={5}, name={6}, "
        "desc={7}]",
        slot, typeId, cond, prob, tgtNum, score, name, desc);
}

// The pointer leads into taskDic, so don't keep it across another LoadConfig.
const CommonTaskCfgDetail* CommonTaskCfgData::GetCommonTaskCfgDetail(int taskId) const {
    const auto found = taskDic.find(taskId);
    return found != taskDic.end() ? &found->second : nullptr;
}

void CommonTaskCfgData::LoadConfig() {
    const ConfigTable names("commonTaskDisplay");
    OrderedMap<int, CommonTaskCfgDetail> tasks;
    ConfigTable("commonTask").ForEachRow([&](const ConfigRow& row) {
        // If two rows have the same number, the later one wins.
        tasks[row.Number()] = ReadTask(row, names.Root());
    });
    // The finished map replaces the old one in one step, so lookups don't meet a half-read table.
    taskDic = std::move(tasks);
}
