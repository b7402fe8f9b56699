#pragma once

#include "engine/core/OrderedMap.h"
#include "engine/core/Text.h"
#include "game/config/ICfgData.h"

/// What a player can be asked to do in a day. What that is, and how often it is drawn, matters to the server
/// alone.
struct CommonTaskCfgDetail {
    int slot = 0;
    int typeId = 0;
    int cond = 0;
    int prob = 0;
    int tgtNum = 0;  // how often
    int score = 0;   // for the score chest
    engine::Text name;
    engine::Text desc;  // the key of a text with the number

    engine::Text ToString() const;
};

/// The daily tasks: commonTask.json, and their names in commonTaskDisplay.json.
class CommonTaskCfgData : public ICfgData {
public:
    /// None when there is no such task.
    const CommonTaskCfgDetail* GetCommonTaskCfgDetail(int taskId) const;

    void LoadConfig() override;

private:
    engine::OrderedMap<int, CommonTaskCfgDetail> taskDic;
};
