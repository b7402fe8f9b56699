#pragma once

#include "game/battle/pilots/AIActionPara.h"
#include "game/config/DataMgrSingleton.h"

/// What the computer's pilots can do.
class AIActionParaMgr : public DataMgrSingleton<AIActionParaMgr> {
public:
    /// The first grade's for one that the table lacks.
    const AIActionPara& GetAIActionPara(int aiID) const;

protected:
    void LoadConfig() override;

private:
    engine::Ref<AIActionData> _actionData;
};
