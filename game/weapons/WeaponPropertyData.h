#pragma once

#include "engine/assets/Asset.h"
#include "game/weapons/WeaponProperty.h"

/// The missiles and cannons of the game: WeaponPropertyData.asset.
class WeaponPropertyData : public engine::Asset {
public:
    std::vector<WeaponProperty> Data;
};
