#pragma once

#include "game/config/PlaneAttrType.h"
#include "game/config/PlaneCategory.h"
#include "game/equipment/EquipmentAttrWrapper.h"
#include "game/equipment/PremiumSnapshot.h"
#include "game/hangar/TechPropertyWrapper.h"
#include "game/weapons/WeaponProperty.h"

/// Reckons the attributes of a plane with all improvements of its player. Improvements that are not set add
/// nothing, so a plane that nobody owns needs only SetPlane.
///
///     PlaneAttrCalc plane;
///     plane.SetPlane("C01");
///     plane.SetPlaneLevel(3);
///     const float speed = plane.GetAttr(PlaneAttrType::Speed);
class PlaneAttrCalc {
public:
    /// One of the player's planes with all improvements, but without a weapon and boosts.
    static PlaneAttrCalc OfPlayer(const engine::Text& planeCode);

    void SetPlane(const engine::Text& planeCode);
    void SetPlaneLevel(int level) { _planeLevel = level; }
    /// Sets the level of each technology, as in TechRecordMgr. Call SetPlane first, since their effects
    /// depend on the plane's nature.
    void SetTech(const IntIntDictionary& levels);
    void SetTech2(const TechPropertyWrapper& tech) { _tech = tech; }  // for scripts
    /// Sets the equipment by its indices. The effect of strengthened pieces is doubled.
    void SetEquipment(const std::vector<engine::Text>& equipment,
                      const std::vector<engine::Text>& strengthened = {}) {
        _equipment = EquipmentAttrWrapper(equipment, strengthened);
    }
    void SetEquipment2(const EquipmentAttrWrapper& equipment) { _equipment = equipment; }  // for scripts
    /// Sets the weapon; an empty code removes it.
    void SetWeapon(const engine::Text& weaponCode);
    void SetPremium(const PremiumSnapshot& boosts) { _boosts = boosts; }

    /// None for a weapon that the game lacks.
    const WeaponProperty* WeaponProp() const { return _weaponProp; }

    float GetAttr(PlaneAttrType type) const;

    // The attribute to which a property of a weapon, a technology or equipment adds; None when there is none.
    static PlaneAttrType WeaponPropertyTypeToPlaneAttrType(WeaponPropertyType type);
    static PlaneAttrType TechPropertyTypeToPlaneAttrType(TechPropertyType type);
    static PlaneAttrType EquipmentEffectToPlaneAttrType(EquipmentEffect effect);
    static PlaneAttrType AttrOf(const EquipmentRecordIndexDetail& piece);
    /// The attributes that a boost improves.
    static std::vector<PlaneAttrType> AttrsOf(PremiumType boost);
    /// Whether the attribute is a share itself, to be shown as per cent. All others grow by shares of their
    /// basic value.
    static bool IsShare(PlaneAttrType type);
    /// Whether the attribute is equal for all planes, as long as nothing improves it.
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
