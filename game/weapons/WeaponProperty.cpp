/*
 * Reads attributes of a weapon, with zero for those it lacks, and gets the number from a code by
 * skipping its first letter.
 */
#include "game/weapons/WeaponProperty.h"

#include "engine/core/FindOr.h"
#include "engine/data/Numbers.h"

using namespace engine;

float WeaponProperty::GetAttrValue(WeaponPropertyType type) const { return FindOr(PropertyData, type, 0); }

ValueProbPair WeaponProperty::GetExtraAttrValue(WeaponPropertyType type) const {
    return FindOr(ExtPropertyData, type, ValueProbPair::Zero);
}

int WeaponProperty::CodeToId(const Text& code) {
    // The test for an empty code is needed because substr(1) throws on an empty string.
    return code.IsEmpty() ? 0 : ReadNumber<int>(std::string_view(code.Str()).substr(1)).value_or(0);
}
