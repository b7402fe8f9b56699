#pragma once

#include "engine/core/Text.h"
#include "game/common/Singleton.h"

/// What stands on the player's world map. It is empty yet.
class MapBuildingRecordMgr : public Singleton<MapBuildingRecordMgr> {
public:
    void LoadRecord(const engine::Text& json) {}
    bool IsKilledBoss(int bossLevel) const { return false; }
    /// Where the server has just let a boss appear.
    engine::Text NewOpenedBoss;
};
