#pragma once

#include <vector>

#include "game/common/Cost.h"

/// What a boost improves while it is active.
enum class PremiumType { None, Exp, Gold, Attack, Armor, MissileReload, EnergyRecover, DamageReduce };

/// A boost that players can buy.
struct Premium {
    int Id = 0;
    PremiumType Type = PremiumType::None;
    std::vector<Cost> Price;  // all of these together
    int Time = 0;             // seconds for which the boost is active
    float Affect = 0;         // a factor for Exp and Gold, points for Armor, and a share for all others
};
