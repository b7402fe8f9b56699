#pragma once

#include "engine/assets/Asset.h"

/// Rules by which the attributes of planes become what battles reckon with: SupplementPropertyData.asset.
class SupplementPropertyData : public engine::Asset {
public:
    /// How much faster the player's plane is at full throttle.
    float AccArg = 2;
    // The slowest that it can be: SpeedDownBasic + SpeedDownArg / speed.
    float SpeedDownBasic = 60;
    float SpeedDownArg = 3600;

    // From how far away missiles hit critically.
    float CritBasicDis = 1000;
    float CritAddDis = 1000;  // times the probability
    float CritMaxDis = 1500;

    /// Of the distance from which missiles lock on, in battles against others.
    float PvpMissileLockDisScale = 1.2f;
};
