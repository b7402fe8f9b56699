#include "game/activities/BattleActivityEtcRwdCfgData.h"

#include "engine/core/FindOr.h"
#include "game/common/DataUtil.h"
#include "game/config/ConfigTable.h"

using namespace engine;

int BattleActivityEtcRwdCfgData::GetActivityBoxId(const Text& activityName) const {
    return FindOr(_boxes, activityName, -1);
}

void BattleActivityEtcRwdCfgData::LoadConfig() {
    const ConfigTable table("battleActivityBoxMap");
    StringIntDictionary boxes;
    for (const auto& [activity, box] : table.Root().Members())
        boxes[activity] = DataUtil::TryGetInt(table.Root(), activity, -1);
    _boxes = std::move(boxes);
}
