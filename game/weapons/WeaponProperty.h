#pragma once

#include "game/common/Dictionaries.h"
#include "game/common/ValueProbPair.h"
#include "game/weapons/WeaponPropertyType.h"

enum class WeaponType { Cannon, Missile, Null };

using WeaponPropertyTypeFloatDictionary = engine::OrderedMap<WeaponPropertyType, float>;

/// A missile or cannon, with the attributes that it adds to a plane.
struct WeaponProperty {
    engine::Text Code;  // such as "M3"
    int Id = -1;        // the number in the code, such as 3
    ::WeaponType WeaponType = ::WeaponType::Null;
    WeaponPropertyTypeFloatDictionary PropertyData;
    /// Properties that have an effect only on some of the hits.
    engine::OrderedMap<WeaponPropertyType, ValueProbPair> ExtPropertyData;

    /// Whether only the store's market sells it.
    bool IsOnlyOnMarket() const { return Id == 6 || Id == 7; }
    // These are 0 for properties that the weapon lacks.
    float GetAttrValue(WeaponPropertyType type) const;
    ValueProbPair GetExtraAttrValue(WeaponPropertyType type) const;

    /// The number in the code: 3 for "M3", 0 for a text that is no weapon.
    static int CodeToId(const engine::Text& code);
};
