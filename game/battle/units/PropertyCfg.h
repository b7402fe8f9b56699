#pragma once

#include <functional>

#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/hangar/PlaneAttrCalc.h"

/// Reckons the values of a plane and its weapons for a battle.
class PropertyCfg {
public:
    struct Properties {
        engine::Ref<PlaneProperty> plane;
        engine::Ref<MissileProperty> missile;
        engine::Ref<CannonProperty> cannon;
        // Free weapons that replace the others when those are used up; none when those are free themselves.
        engine::Ref<MissileProperty> freeMissile;
        engine::Ref<CannonProperty> freeCannon;
    };

    /// What the values of weapons depend on, beside the plane.
    struct Occasion {
        /// How many shots the player has for a weapon.
        std::function<int(const engine::Text& weaponCode)> ammunition;
        /// Missiles lock on from further away in battles against other players.
        bool isAgainstOthers = false;

        /// The values for this device's player, in the room where he is.
        static Occasion Here();
    };

    /// The values of a plane. `plane` knows all of the player's improvements; the weapon that is set in it
    /// doesn't matter.
    static Properties ConfigPlane(const PlaneAttrCalc& plane, const engine::Text& missileCode,
                                  const engine::Text& cannonCode,
                                  const Occasion& occasion = Occasion::Here());
    /// The values of a plane that a computer's pilot of this grade flies.
    static Properties ConfigAIPlane(int grade, const engine::Text& planeCode);
    /// Gives a plane the agility, armour and speed of one that a computer's pilot of this grade flies.
    static void ConfigSpyPlane(int grade, PlaneProperty& plane);

    static engine::Ref<PlaneProperty> ConfigPlaneProperty(const PlaneAttrCalc& plane);
    static engine::Ref<MissileProperty> ConfigMissilePropertyToAir(
        PlaneAttrCalc plane, const engine::Text& missileCode, const Occasion& occasion = Occasion::Here());
    static engine::Ref<CannonProperty> ConfigCannonProperty(PlaneAttrCalc plane,
                                                            const engine::Text& cannonCode,
                                                            const Occasion& occasion = Occasion::Here());

    static float ModifyMissileLockDisByGameMode(float distance, bool isAgainstOthers);
};
