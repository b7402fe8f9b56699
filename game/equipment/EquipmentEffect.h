#pragma once

/// The effects of equipment, by the names of PlaneAttrType.
enum class EquipmentEffect {
    Armor,
    CDmgRdc,
    MDmgRdc,
    Energy,
    Speed,
    Agility,
    eMLockRngRdc,
    eMTraceAbilityRdc,
    CritProb,
    DodgeMotionSpd,
    MDmg,
    CDmg,
    Null
};
