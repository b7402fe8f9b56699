#pragma once

#include "engine/core/OrderedMap.h"

/// The attributes of a plane. In the names M stands for its missiles, C for its cannon, e for those of its
/// enemies, and Rdc for a reduction.
enum class PlaneAttrType {
    None,
    Agility,  // degrees that it turns in a second
    Armor,
    MDmg,
    MReloadSpd,  // times in a second, as for MLockSpd, CColdSpd and CFreq
    MLockRng,
    MLockSpd,
    CritProb,
    MTraceAbility,
    MSpd,
    MAcc,
    MTraceAngMax,
    MElecDmg,
    MPrecision,
    CDmg,
    CHotThreshold,
    CColdSpd,
    CFireRng,
    CPrecision,
    CSpd,
    CPierceDmg,
    CFreq,
    Speed,
    Acc,
    Energy,
    EnergyRec,
    EnergyEffic,
    eMTraceAbilityRdc,
    DodgeMotionSpd,
    CDmgRdc,
    MDmgRdc,
    eMLockRngRdc,
    eMLockSpdRdc,
    ArmorRec,
    // These have an effect only while energy or armour are high or low, or during a manoeuvre.
    LowEnergy_EnergyRec,
    HighEnergy_DmgRdc,
    Aero_DmgRdc,
    LowArmor_DmgRdc,
    HightEnergy_Atk,
    HighArmor_EnergyRec
};

using PlaneAttrTypeFloatDictionary = engine::OrderedMap<PlaneAttrType, float>;
