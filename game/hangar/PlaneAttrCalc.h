#pragma once

#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneCategory.h"
#include "game/equipment/EquipmentAttrWrapper.h"
#include "game/equipment/PremiumSnapshot.h"
#include "game/hangar/TechPropertyWrapper.h"
#include "game/weapons/WeaponProperty.h"

/// How good a plane is with all that its player has done for it. Everything that is not set adds nothing: a
/// plane that nobody owns needs SetPlane alone.
///
///     PlaneAttrCalc plane;
///     plane.SetPlane("C01");
///     plane.SetPlaneLevel(3);
///     const float speed = plane.GetAttr(PlaneAttrType::Speed);
class PlaneAttrCalc {
public:
    /// One of the player's planes as it goes into battle, but for a weapon and boosts.
    static PlaneAttrCalc OfPlayer(const engine::Text& planeCode);

    void SetPlane(const engine::Text& planeCode);
    void SetPlaneLevel(int level) { _planeLevel = level; }
    /// The level of each position, as in TechRecordMgr. The plane comes first: its nature decides what they
    /// do.
    void SetTech(const IntIntDictionary& levels);
    void SetTech2(const TechPropertyWrapper& tech) { _tech = tech; }
    /// By their indices. Those that are being strengthened count twice.
    void SetEquipment(const std::vector<engine::Text>& equipment,
                      const std::vector<engine::Text>& strengthened = {}) {
        _equipment = EquipmentAttrWrapper(equipment, strengthened);
    }
    void SetEquipment2(const EquipmentAttrWrapper& equipment) { _equipment = equipment; }
    /// An empty code takes it away.
    void SetWeapon(const engine::Text& weaponCode);
    void SetPremium(const PremiumSnapshot& boosts) { _boosts = boosts; }

    /// None for a weapon that the game lacks.
    const WeaponProperty* WeaponProp() const { return _weaponProp; }

    float GetAttr(PlaneAttrType type) const;

    // The attribute that a weapon's property, a technology, or equipment adds to; None for those that have
    // none.
    static PlaneAttrType WeaponPropertyTypeToPlaneAttrType(WeaponPropertyType type);
    static PlaneAttrType TechPropertyTypeToPlaneAttrType(TechPropertyType type);
    static PlaneAttrType EquipmentEffectToPlaneAttrType(EquipmentEffect effect);
    static PlaneAttrType AttrOf(const EquipmentRecordIndexDetail& piece);
    /// What a boost makes better.
    static std::vector<PlaneAttrType> AttrsOf(PremiumType boost);
    /// Whether it is a part of a whole itself, to be read as per cent. All others grow by parts of their
    /// basic value.
    static bool IsShare(PlaneAttrType type);
    /// What no plane has more of than others by itself.
    static bool IsSameForAllPlanes(PlaneAttrType type);

private:
    float OwnValue(PlaneAttrType type) const;
    float WeaponValue(WeaponPropertyType type) const;
    float BoostValue(PremiumType type) const;

    engine::Text _planeCode;
    PlaneCategory _planeCategory = PlaneCategory::None;
    int _planeLevel = 1;
    TechPropertyWrapper _tech;
    EquipmentAttrWrapper _equipment;
    const WeaponProperty* _weaponProp = nullptr;
    PremiumSnapshot _boosts;
};
