#pragma once

#include "game/common/Singleton.h"

/// The times in which teams can earn their weekly chest. There is no such chest yet.
class TeamPvpBonusDataMgr : public Singleton<TeamPvpBonusDataMgr> {
public:
    bool IsOpening() const { return false; }
    int KillsLimitPerDay() const { return 0; }
};
