/*
 * Loads the weekly periods and the number of stages from the table that the derived class names,
 * and answers from them which period is open. LoadConfig() has to run first; until then there are
 * no periods and the maximum stage is 0.
 */
#include "game/activities/WeeklyEventCfgData.h"

#include <algorithm>

#include "game/activities/CfgDataHelper.h"
#include "game/common/DataUtil.h"

using namespace engine;

int WeeklyEventCfgData::CalcOpenStatus(const DateTime& now, int& restTime) const {
    return CfgDataHelper::CalcOpenStatus(_periodList, now, restTime);
}

// The pointer leads into _periodList, so it is valid only until the next LoadConfig(). If two rows
// share an id, the first one is found.
const WeeklyPeriodCfgInfo* WeeklyEventCfgData::GetPeriod(int periodId) const {
    const auto period = std::ranges::find(_periodList, periodId, &WeeklyPeriodCfgInfo::id);
    return period != _periodList.end() ? &*period : nullptr;
}

void WeeklyEventCfgData::LoadConfig() {
    const ConfigTable table(GetCfgFileName());
    _maxStage = DataUtil::TryGetInt(table.Root(), "maxStage", 0);
    _periodList.clear();
    table.ForEachRow("period", [this](const ConfigRow& row) {
        WeeklyPeriodCfgInfo period;
        period.Read(row);
        _periodList.push_back(period);
    });
}
