#pragma once

#include "game/common/Singleton.h"

/// When teams can earn their weekly chest. There is none yet.
class TeamPvpBonusDataMgr : public Singleton<TeamPvpBonusDataMgr> {
public:
    bool IsOpening() const { return false; }
    int KillsLimitPerDay() const { return 0; }
};
