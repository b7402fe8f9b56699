#pragma once

#include "game/common/Singleton.h"

/// The supply box for battles against others. There is none yet.
class PvpBonusPkgRecordMgr : public Singleton<PvpBonusPkgRecordMgr> {
public:
    void RecieveBonus() {}
};
