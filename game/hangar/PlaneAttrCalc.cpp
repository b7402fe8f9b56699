/*
 * Adds up one attribute of a plane from its basic and own values, technology, equipment, weapon,
 * boosts and level. The setters only store their input; GetAttr does the whole sum at each call
 * and keeps no result. The table ties an attribute to the names that the other sources use for it.
 * It is read both ways: GetAttr goes from the attribute to its sources, the static conversions
 * from a source to its attribute. SetPlane has to come before SetTech, which finds the plane's
 * nature by the stored code.
 */
#include "game/hangar/PlaneAttrCalc.h"

#include "engine/core/FindOr.h"
#include "game/config/PlaneAttrMgr.h"
#include "game/config/PlaneEtcInfoMgr.h"
#include "game/equipment/EquipRecordMgr.h"
#include "game/equipment/PremiumDataMgr.h"
#include "game/hangar/PlaneLevelRecordMgr.h"
#include "game/hangar/PlaneUpgradeDataMgr.h"
#include "game/hangar/TechRecordMgr.h"
#include "game/weapons/WeaponPropertyMgr.h"

using namespace engine;

namespace {

using A = PlaneAttrType;
using T = TechPropertyType;
using E = EquipmentEffect;
using W = WeaponPropertyType;
using P = PremiumType;

/// The other sources of an attribute, by the names that it has there.
struct Sources {
    A attr;
    T tech = T::Null;
    E equipment = E::Null;
    W weapon = W::Null;
    P boost = P::None;
};

// Values are matched by place, so a gap before a later source has to be filled with Null. Searches
// take the first fitting row, so a technology, equipment or weapon value belongs in one row only.
// A boost may stand in several, as Attack does for MDmg and CDmg.
constexpr Sources table[] = {
    {A::Agility, T::Agility, E::Agility},
    {A::Armor, T::Armor, E::Armor},
    {A::MDmg, T::MDmg, E::MDmg, W::MDmg, P::Attack},
    {A::MReloadSpd, T::MReloadSpd, E::Null, W::MReloadSpd, P::MissileReload},
    {A::MLockRng, T::Null, E::Null, W::MLockRng},
    {A::MLockSpd, T::MLockSpd},
    {A::CritProb, T::CritProb, E::CritProb},
    {A::MTraceAbility, T::MTraceAbility, E::Null, W::MTraceAbility},
    {A::MSpd, T::Null, E::Null, W::MSpd},
    {A::MAcc, T::Null, E::Null, W::MAcc},
    {A::MTraceAngMax, T::Null, E::Null, W::MTraceAngMax},
    {A::MElecDmg, T::Null, E::Null, W::MElecDmg},
    {A::CDmg, T::CDmg, E::CDmg, W::CDmg, P::Attack},
    {A::CHotThreshold, T::CHotThreshold, E::Null, W::CHotThreshold},
    {A::CColdSpd, T::CColdSpd, E::Null, W::CColdSpd},
    {A::CFireRng, T::Null, E::Null, W::CFireRng},
    {A::CPrecision, T::Null, E::Null, W::CPrecision},
    {A::CPierceDmg, T::Null, E::Null, W::CPierceDmg},
    {A::Speed, T::Speed, E::Speed},
    {A::Acc, T::Acc},
    {A::Energy, T::Energy, E::Energy},
    {A::EnergyRec, T::EnergyRec, E::Null, W::Null, P::EnergyRecover},
    {A::eMTraceAbilityRdc, T::eMTraceAbilityRdc, E::eMTraceAbilityRdc},
    {A::DodgeMotionSpd, T::DodgeMotionSpd, E::DodgeMotionSpd},
    {A::CDmgRdc, T::CDmgRdc, E::CDmgRdc},
    {A::MDmgRdc, T::MDmgRdc, E::MDmgRdc, W::Null, P::DamageReduce},
    {A::eMLockRngRdc, T::eMLockRng, E::eMLockRngRdc},
    {A::eMLockSpdRdc, T::eMLockSpd},
    {A::ArmorRec, T::Null, E::Null, W::Null, P::Armor},
    {A::LowEnergy_EnergyRec, T::LowEnergy_EnergyRec},
    {A::HighEnergy_DmgRdc, T::HighEnergy_DmgRdc},
    {A::Aero_DmgRdc, T::Aero_DmgRdc},
    {A::LowArmor_DmgRdc, T::LowArmor_DmgRdc},
    {A::HightEnergy_Atk, T::HightEnergy_Atk},
    {A::HighArmor_EnergyRec, T::HighArmor_EnergyRec},
};

Sources SourcesOf(A type) {
    const auto* found = std::ranges::find(table, type, &Sources::attr);
    return found != std::end(table) ? *found : Sources{type};
}

/// The attribute that a value of this source adds to.
template <class Source>
A AttrWith(Source Sources::* kind, Source source) {
    const auto* found = std::ranges::find(table, source, kind);
    return found != std::end(table) ? found->attr : A::None;
}

// Additions for other attributes are not asked for in GetAttr, even if the upgrade data hold some.
bool GrowsWithLevel(A type) { return type == A::Armor || type == A::MDmg || type == A::CDmg; }

}  // namespace

PlaneAttrCalc PlaneAttrCalc::OfPlayer(const Text& planeCode) {
    const EquipRecordMgr* equipment = EquipRecordMgr::Inst();
    PlaneAttrCalc plane;
    plane.SetPlane(planeCode);
    plane.SetPlaneLevel(PlaneLevelRecordMgr::Inst()->GetPlaneLevel(planeCode));
    plane.SetTech(TechRecordMgr::Inst()->GetTechRecordDic(planeCode));
    plane.SetEquipment(equipment->GetAllActiveEquipments(planeCode),
                       equipment->GetAllStrengthenEquipments(planeCode));
    return plane;
}

// Technology that was set before keeps the nature of the former plane, so call SetTech again after
// a change of plane. The level, equipment and weapon stay as they were.
void PlaneAttrCalc::SetPlane(const Text& planeCode) {
    _planeCode = planeCode;
    _planeCategory = PlaneEtcInfoMgr::Inst()->GetPlaneCategory(planeCode);
}

void PlaneAttrCalc::SetTech(const IntIntDictionary& levels) {
    _tech = TechPropertyWrapper(PlaneEtcInfoMgr::Inst()->GetPlaneNature(_planeCode), levels);
}

void PlaneAttrCalc::SetWeapon(const Text& weaponCode) {
    // The pointer is borrowed, not owned; null makes WeaponValue return 0.
    _weaponProp = WeaponPropertyMgr::Inst()->GetWeaponProperty(weaponCode);
}

float PlaneAttrCalc::GetAttr(PlaneAttrType type) const {
    const Sources sources = SourcesOf(type);
    const float boost = BoostValue(sources.boost);
    if (type == A::ArmorRec) return boost;  // only boosts repair a plane in flight
    const float basic = PlaneAttrMgr::Inst()->GetBasicAttr(type);
    // Improvements of a share are added as they stand: 0.05 with 0.1 becomes 0.15, not 0.055.
    // Other attributes take them as parts of the basic value.
    const float whole = IsShare(type) ? 1 : basic;
    // Both are summed before they are applied, so 0.1 and 0.05 give 0.15 and do not compound.
    const float improved =
        _tech.GetAttrOrDefault(sources.tech) + _equipment.GetEquipmentAttrValue(sources.equipment);
    const float grown = GrowsWithLevel(type)
                            ? PlaneUpgradeDataMgr::Inst()->GetTotalAddAttr(_planeCategory, type, _planeLevel)
                            : 0;
    // The plane's own value, the weapon and the level are plain amounts that the improvements do
    // not enlarge. With basic 200, own 30, improved 0.1, weapon 50, boost 0.2 and grown 12, the
    // sum is 200 + 30 + 20 + 50 + 40 + 12 = 352.
    return basic + OwnValue(type) + whole * improved + WeaponValue(sources.weapon) + whole * boost + grown;
}

float PlaneAttrCalc::OwnValue(PlaneAttrType type) const {
    if (_planeCode.IsEmpty() || IsSameForAllPlanes(type)) return 0;
    return FindOr(PlaneAttrMgr::Inst()->GetSpecAttr(_planeCode), type, 0);
}

float PlaneAttrCalc::WeaponValue(WeaponPropertyType type) const {
    if (!_weaponProp) return 0;
    return WeaponPropertyMgr::IsExtProperty(type) ? _weaponProp->GetExtraAttrValue(type).Value
                                                  : _weaponProp->GetAttrValue(type);
}

float PlaneAttrCalc::BoostValue(PremiumType type) const {
    const Premium* boost = _boosts.Has(type) ? PremiumDataMgr::Inst()->GetPremium(type) : nullptr;
    return boost ? boost->Affect : 0;
}

PlaneAttrType PlaneAttrCalc::WeaponPropertyTypeToPlaneAttrType(WeaponPropertyType type) {
    // Null has to be caught first: many rows hold it in this column, and the search would return
    // the first of them, Agility.
    return type == W::Null ? A::None : AttrWith(&Sources::weapon, type);
}
PlaneAttrType PlaneAttrCalc::TechPropertyTypeToPlaneAttrType(TechPropertyType type) {
    return type == T::Null ? A::None : AttrWith(&Sources::tech, type);
}
PlaneAttrType PlaneAttrCalc::EquipmentEffectToPlaneAttrType(EquipmentEffect effect) {
    return effect == E::Null ? A::None : AttrWith(&Sources::equipment, effect);
}
PlaneAttrType PlaneAttrCalc::AttrOf(const EquipmentRecordIndexDetail& piece) {
    return EquipmentEffectToPlaneAttrType(
        EquipmentDataMgr::Inst()->GetEquipmentEffect(piece.equipType, piece.effectIdx));
}

std::vector<PlaneAttrType> PlaneAttrCalc::AttrsOf(PremiumType boost) {
    std::vector<PlaneAttrType> attrs;
    for (const Sources& sources : table)
        if (sources.boost == boost) attrs.push_back(sources.attr);
    return attrs;
}

// Relies on the order of the enum: a new attribute after eMTraceAbilityRdc counts as a share
// unless it is excluded here.
bool PlaneAttrCalc::IsShare(PlaneAttrType type) {
    return type == A::CritProb ||
           (type >= A::eMTraceAbilityRdc && type != A::DodgeMotionSpd && type != A::ArmorRec);
}

bool PlaneAttrCalc::IsSameForAllPlanes(PlaneAttrType type) {
    switch (type) {
        case A::MAcc:
        case A::MTraceAngMax:
        case A::MElecDmg:
        case A::MPrecision:
        case A::CPierceDmg:
        case A::CFreq:
        case A::EnergyEffic:
            return true;
        default:
            // This too goes by the order of the enum. For ArmorRec and what follows it, OwnValue
            // returns 0 without a look at the plane's own values.
            return type >= A::ArmorRec;
    }
}
