#pragma once

#include "engine/core/Text.h"

// Tables of rewards that are given regularly. They are still empty.

struct BulletinCfgItem {
    engine::Text extraMsg;  // names the reward
};

class BulletinCfgData {
public:
    const BulletinCfgItem* GetBulletinCfgItem(int bulletinId) const { return nullptr; }
};
