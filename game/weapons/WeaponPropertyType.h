#pragma once

/// What makes a weapon strong: C stands for cannons, M for missiles, as in PlaneAttrType.
enum class WeaponPropertyType {
    CDmg,
    CPrecision,
    CHotThreshold,
    CFireRng,
    CColdSpd,
    CPierceDmg,
    MDmg,
    MSpd,
    MTraceAbility,
    MAcc,
    MTraceAngMax,
    MLockRng,
    MReloadSpd,
    MElecDmg,
    MParamY,
    MTraceAbilityAdd,
    Null
};
