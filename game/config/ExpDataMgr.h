#pragma once

#include "game/config/DataMgrSingleton.h"

/// How much experience each level of a player takes.
class ExpDataMgr : public DataMgrSingleton<ExpDataMgr> {
public:
    int MaxLevel() const { return 1; }
    int GetLevel(int exp) const { return 1; }
    float CalcLevelProgress(int exp) const { return 0; }

protected:
    void LoadConfig() override {}
};
