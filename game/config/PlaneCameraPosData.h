#pragma once

#include "engine/assets/Asset.h"
#include "game/common/Dictionaries.h"

/// Where the camera is behind the player's plane: PlaneCameraPosData.asset.
class PlaneCameraPosData : public engine::Asset {
public:
    StringVector3Dictionary Data;
    engine::Vector3 DefaultPosition{0, 2.5f, -16.5f};
};
