#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/config/ICfgData.h"

/// A task that players can get for a day. Only the server knows what counts for it, and how often it is
/// drawn.
struct CommonTaskCfgDetail {
    int slot = 0;
    int typeId = 0;
    int cond = 0;
    int prob = 0;
    int tgtNum = 0;  // how often the player has to do it
    int score = 0;   // points for the score chest
    engine::Text name;
    engine::Text desc;  // the key of a text that contains the number

    engine::Text ToString() const;
};

/// The daily tasks: commonTask.json, and their names in commonTaskDisplay.json.
class CommonTaskCfgData : public ICfgData {
public:
    /// None for a task that the table lacks.
    const CommonTaskCfgDetail* GetCommonTaskCfgDetail(int taskId) const;

    void LoadConfig() override;

private:
    engine::OrderedMap<int, CommonTaskCfgDetail> taskDic;
};
