/*
 * Draws a random terrain, on request without a given one, and remembers it for the next call.
 */
#include "game/config/TerrainName.h"

#include "engine/maths/Random.h"

TerrainName TerrainNameHelper::Draw(int excluded) {
    constexpr int Count = static_cast<int>(TerrainName::DXG) + 1;
    int drawn = engine::Random::Shared().Range(0, excluded < 0 ? Count : Count - 1);
    // When 2 is excluded, a drawn 2 becomes 3.
    if (excluded >= 0 && drawn >= excluded) ++drawn;
    *_lastRandomTerrainIndex = drawn + 1;
    return GetTerrain(drawn);
}
