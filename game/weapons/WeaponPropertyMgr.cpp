/*
 * Answers questions about weapons from a single data asset, which LoadConfig has to find before
 * the other methods can work. Lookups scan its list from the front and return pointers into it, so
 * the asset keeps ownership. The type and the shown attributes of a weapon both build on the
 * lookup by code.
 */
#include "game/weapons/WeaponPropertyMgr.h"

#include "game/common/DataAsset.h"

using namespace engine;

namespace {

// An attribute that isn't listed here stays out of GetWeaponPropertyShow, so a new one has to be
// added to be seen.
bool IsShown(WeaponPropertyType type) {
    using enum WeaponPropertyType;
    constexpr WeaponPropertyType shown[] = {CDmg, CPrecision, CHotThreshold, CPierceDmg,
                                            MDmg, MSpd,       MTraceAbility, MElecDmg};
    return std::ranges::find(shown, type) != std::end(shown);
}

template <class Condition>
const WeaponProperty* Find(const std::vector<WeaponProperty>& weapons, Condition condition) {
    // If several weapons match, the first one in the asset wins.
    const auto found = std::ranges::find_if(weapons, condition);
    return found != weapons.end() ? &*found : nullptr;
}

}  // namespace

void WeaponPropertyMgr::LoadConfig() {
    _weaponPropertyData = FindDataAsset<WeaponPropertyData>("WeaponPropertyData");
}

const WeaponProperty* WeaponPropertyMgr::GetWeaponProperty(const Text& code) const {
    return Find(_weaponPropertyData->Data, [&](const WeaponProperty& weapon) { return weapon.Code == code; });
}

const WeaponProperty* WeaponPropertyMgr::GetWeaponProperty(WeaponType type, int id) const {
    return Find(_weaponPropertyData->Data,
                [=](const WeaponProperty& weapon) { return weapon.WeaponType == type && weapon.Id == id; });
}

WeaponType WeaponPropertyMgr::GetWeaponType(const Text& code) const {
    const WeaponProperty* weapon = GetWeaponProperty(code);
    // An unknown code gives Null instead of failing, so callers can compare the result with a kind
    // directly.
    return weapon ? weapon->WeaponType : WeaponType::Null;
}

std::vector<Text> WeaponPropertyMgr::GetWeaponCodeList(WeaponType type) const {
    std::vector<Text> codes;
    // The codes keep the order of the asset; a type without weapons gives an empty list.
    for (const WeaponProperty& weapon : _weaponPropertyData->Data)
        if (weapon.WeaponType == type) codes.push_back(weapon.Code);
    return codes;
}

WeaponPropertyTypeFloatDictionary WeaponPropertyMgr::GetWeaponPropertyShow(const Text& code) const {
    WeaponPropertyTypeFloatDictionary shown;
    const WeaponProperty* weapon = GetWeaponProperty(code);
    if (!weapon) return shown;
    for (const auto& [type, value] : weapon->PropertyData)
        if (IsShown(type)) shown[type] = value;
    // These come second, so they win when a type is in both maps: a plain value of 10 and an extra
    // one of 5 show 5. Only the value is copied, not its probability.
    for (const auto& [type, value] : weapon->ExtPropertyData)
        if (IsShown(type)) shown[type] = value.Value;
    return shown;
}
