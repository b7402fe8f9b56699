#pragma once

/// What a technology improves. The letters are those of PlaneAttrType.
enum class TechPropertyType {
    Null,
    Armor,
    eMLockRng,
    eMLockSpd,
    CDmgRdc,
    MDmgRdc,
    Energy,
    EnergyRec,
    DodgeMotionSpd,
    eMTraceAbilityRdc,
    Speed,
    Acc,
    Agility,
    CritProb,
    LowEnergy_EnergyRec,
    HighEnergy_DmgRdc,
    Aero_DmgRdc,
    LowArmor_DmgRdc,
    HightEnergy_Atk,
    HighArmor_EnergyRec,
    MLockSpd,
    MDmg,
    MTraceAbility,
    MReloadSpd,
    CDmg,
    CHotThreshold,
    CColdSpd
};
