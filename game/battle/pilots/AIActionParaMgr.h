#pragma once

#include "game/battle/pilots/AIActionPara.h"
#include "game/config/DataMgrSingleton.h"

/// Knows what the computer's pilots can do.
class AIActionParaMgr : public DataMgrSingleton<AIActionParaMgr> {
public:
    /// For a grade that the table lacks, the answer is that of the first one.
    const AIActionPara& GetAIActionPara(int aiID) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<AIActionData> _actionData;
};
