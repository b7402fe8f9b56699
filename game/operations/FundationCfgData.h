#pragma once

#include "game/config/ICfgData.h"
#include "game/operations/RewardTaskPeriod.h"

/// The level fund: who has bought enough gets diamonds for his levels (l) and a season's medals (m).
class FundationCfgData : public ICfgData {
public:
    const std::vector<RewardTaskCfgItem>& GetTaskList() const { return taskList; }
    /// None when there is no such task.
    const RewardTaskCfgItem* GetTask(int taskId) const;
    /// How much of the price comes back: "150 % back".
    engine::Text GetRebatPercent() const;
    /// The end of its texts' keys.
    engine::Text GetTag() const;
    /// For how many seconds a player can buy it.
    int GetSustain() const { return sustain; }
    /// The level from which on he can.
    int FirstLevel() const { return firstLevel; }
    /// What he has to spend in the store, in real money.
    float Price() const { return price; }

    void LoadConfig() override;

private:
    engine::Text tag = "";
    float rebat = 0;
    int sustain = 0;
    int firstLevel = 0;
    float price = 0;
    std::vector<RewardTaskCfgItem> taskList;
};
