#pragma once

#include <vector>

#include "game/common/Cost.h"

/// What a boost makes better while it runs.
enum class PremiumType { None, Exp, Gold, Attack, Armor, MissileReload, EnergyRecover, DamageReduce };

/// A boost that players can buy.
struct Premium {
    int Id = 0;
    PremiumType Type = PremiumType::None;
    std::vector<Cost> Price;  // all of them
    int Time = 0;             // seconds that it adds
    float Affect = 0;         // a factor for Exp and Gold, points for Armor, a part of the whole for the rest
};
