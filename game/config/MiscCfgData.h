#pragma once

#include "game/config/ICfgData.h"

/// Single values that belong to no other table.
class MiscCfgData : public ICfgData {
public:
    void LoadConfig() override {}
};
