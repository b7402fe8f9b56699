#pragma once

#include "engine/assets/Asset.h"

/// The rules that turn the attributes of planes into the values of a battle: SupplementPropertyData.asset.
class SupplementPropertyData : public engine::Asset {
public:
    /// How many times faster the player's plane is at full throttle.
    float AccArg = 2;
    // The player's slowest speed is SpeedDownBasic + SpeedDownArg / speed.
    float SpeedDownBasic = 60;
    float SpeedDownArg = 3600;

    // Missiles that are launched from nearer than CritBasicDis + CritAddDis * probability, but at most
    // CritMaxDis, can hit critically.
    float CritBasicDis = 1000;
    float CritAddDis = 1000;
    float CritMaxDis = 1500;

    /// Multiplies the distance from which missiles lock on, in battles against others.
    float PvpMissileLockDisScale = 1.2f;
};
