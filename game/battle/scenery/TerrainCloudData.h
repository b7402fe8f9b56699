#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"
#include "engine/maths/Color.h"
#include "engine/maths/Vector3.h"
#include "game/config/TerrainName.h"

/// The clouds over a terrain. The first position and scale belong to the first cloud.
struct CloudData {
    std::vector<engine::Vector3> Positions;
    std::vector<engine::Vector3> Scales;  // their size in the world
    engine::Color Color = {1, 1, 1, 1};
};

class TerrainCloudData : public engine::Asset {
public:
    engine::OrderedMap<TerrainName, CloudData> Data;
};
