#pragma once

/// The properties of weapons. C stands for cannons and M for missiles, as in PlaneAttrType.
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
