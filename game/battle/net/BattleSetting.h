#pragma once

#include "engine/core/Text.h"
#include "game/battle/missions/TerrainName.h"

/// What is drawn by lot for a new room.
class BattleSetting {
public:
    static TerrainName GetRandomTerrain() { return TerrainNameHelper::GenerateRandomTerrain(); }
    /// "ZN4_123456"; friendly battles have longer ones.
    static engine::Text GetRoomName(bool isFriendlyBattle);
};
