#pragma once

#include <cstdint>

/// Where battles are fought. A terrain's scene has its name; tables and servers know its number.
enum class TerrainName : uint8_t { HL, HG, HM, XS, HY, DXG, MsoTest };

class TerrainNameHelper {
public:
    /// Whether it is a terrain of real battles, not one for tests.
    static bool IsDefinedTerrain(int terrainIdx) {
        return terrainIdx >= 0 && terrainIdx <= static_cast<int>(TerrainName::DXG);
    }
    /// The sea for other numbers.
    static TerrainName GetTerrain(int terrainIdx) {
        return IsDefinedTerrain(terrainIdx) ? static_cast<TerrainName>(terrainIdx) : TerrainName::HY;
    }
};
