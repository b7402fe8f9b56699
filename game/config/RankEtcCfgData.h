#pragma once

#include "game/config/ICfgData.h"

/// The leagues. There is only the first one yet.
class RankEtcCfgData : public ICfgData {
public:
    int GetRank(int medal) const { return 1; }
    void LoadConfig() override {}
};
