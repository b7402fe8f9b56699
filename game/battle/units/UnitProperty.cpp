/*
 * Adds up the reductions that apply to a hit, then lowers its damage once.
 */
#include "game/battle/units/UnitProperty.h"

float PlaneProperty::Reduce(float damage, DamageSource source, const Condition& now) const {
    float reduction = 0;
    if (source == DamageSource::Cannon) reduction += CannonDmgReduce;
    if (source == DamageSource::Missile) reduction += MissileDmgReduce;
    if (now.IsAerobatic) reduction += Aero_DmgRdc;
    if (now.HasMuchEnergy) reduction += HighEnergy_DmgRdc;
    if (now.HasLittleArmor) reduction += LowArmor_DmgRdc;
    // Shares of 0.2 and 0.3 let 50 of 100 through; the clamp keeps damage from turning negative or
    // growing.
    return damage * (1 - std::clamp(reduction, 0.0f, 1.0f));
}
