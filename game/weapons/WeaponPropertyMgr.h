#pragma once

#include "game/config/DataMgrSingleton.h"
#include "game/weapons/WeaponPropertyData.h"

/// Knows the missiles and cannons of the game. All lists are in the order of the table.
class WeaponPropertyMgr : public DataMgrSingleton<WeaponPropertyMgr> {
public:
    // The weapons that never run out.
    static engine::Text FreeCannon() { return "C1"; }
    static engine::Text FreeMissile() { return "M1"; }

    /// None for a weapon that the game lacks.
    const WeaponProperty* GetWeaponProperty(const engine::Text& code) const;
    const WeaponProperty* GetWeaponProperty(WeaponType type, int id) const;
    /// Null for a weapon that the game lacks.
    WeaponType GetWeaponType(const engine::Text& code) const;
    std::vector<engine::Text> GetWeaponCodeList(WeaponType type) const;
    /// The properties that pages show to players.
    WeaponPropertyTypeFloatDictionary GetWeaponPropertyShow(const engine::Text& code) const;

    /// Whether the property has an effect only on some of the hits.
    static bool IsExtProperty(WeaponPropertyType type) {
        return type == WeaponPropertyType::CPierceDmg || type == WeaponPropertyType::MElecDmg;
    }

protected:
    void LoadConfig() override;

private:
    engine::Ref<WeaponPropertyData> _weaponPropertyData;
};
