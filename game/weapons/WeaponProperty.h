#pragma once

#include "game/common/Dictionaries.h"
#include "game/common/ValueProbPair.h"
#include "game/weapons/WeaponPropertyType.h"

enum class WeaponType { Cannon, Missile, Null };

using WeaponPropertyTypeFloatDictionary = engine::OrderedMap<WeaponPropertyType, float>;

/// A missile or cannon, and what it adds to the plane that carries it.
struct WeaponProperty {
    engine::Text Code;  // "M3"
    int Id = -1;        // 3
    ::WeaponType WeaponType = ::WeaponType::Null;
    WeaponPropertyTypeFloatDictionary PropertyData;
    /// What counts only for some of the hits.
    engine::OrderedMap<WeaponPropertyType, ValueProbPair> ExtPropertyData;

    // 0 for what it does not add.
    float GetAttrValue(WeaponPropertyType type) const;
    ValueProbPair GetExtraAttrValue(WeaponPropertyType type) const;

    /// 3 for "M3", 0 for what is no weapon.
    static int CodeToId(const engine::Text& code);
};
