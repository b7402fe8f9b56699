#pragma once

#include <cstdint>

#include "engine/core/PerRun.h"

/// Where battles are fought. A terrain's scene has its name; tables and servers know its number.
enum class TerrainName : uint8_t { HL, HG, HM, XS, HY, DXG, MsoTest };

class TerrainNameHelper {
public:
    /// Whether it is a terrain for real battles, and not one for tests.
    static bool IsDefinedTerrain(int terrainIdx) {
        return terrainIdx >= 0 && terrainIdx <= static_cast<int>(TerrainName::DXG);
    }
    /// The terrain of this number; the sea for unknown numbers.
    static TerrainName GetTerrain(int terrainIdx) {
        return IsDefinedTerrain(terrainIdx) ? static_cast<TerrainName>(terrainIdx) : TerrainName::HY;
    }

    static TerrainName GenerateRandomTerrain() { return Draw(-1); }
    /// Draws another terrain than the last call.
    static TerrainName GenerateRandomTerrainExcludLast() { return Draw(*_lastRandomTerrainIndex - 1); }

private:
    static TerrainName Draw(int excluded);

    inline static engine::PerRun<int> _lastRandomTerrainIndex;  // 0 before the first call
};
