#pragma once

#include <functional>

#include "game/battle/units/UnitProperty.h"
#include "game/battle/units/WeaponProperties.h"
#include "game/hangar/PlaneAttrCalc.h"

/// Reckons what a plane and its weapons are worth in a battle.
class PropertyCfg {
public:
    struct Properties {
        engine::Ref<PlaneProperty> plane;
        engine::Ref<MissileProperty> missile;
        engine::Ref<CannonProperty> cannon;
        // The free weapons that take over when the others are used up; none when those are free themselves.
        engine::Ref<MissileProperty> freeMissile;
        engine::Ref<CannonProperty> freeCannon;
    };

    /// What the battle adds.
    struct Occasion {
        /// How many shots of a weapon there are.
        std::function<int(const engine::Text& weaponCode)> ammunition;
        /// Missiles lock on from further away then.
        bool isAgainstOthers = false;

        /// This device's player in his room.
        static Occasion Here();
    };

    /// What the player has done for the plane is in the calculation; its weapon doesn't matter.
    static Properties ConfigPlane(const PlaneAttrCalc& plane, const engine::Text& missileCode,
                                  const engine::Text& cannonCode,
                                  const Occasion& occasion = Occasion::Here());
    /// The plane of a computer's pilot of this grade.
    static Properties ConfigAIPlane(int grade, const engine::Text& planeCode);
    /// Makes a plane fly as that of a computer's pilot of this grade.
    static void ConfigSpyPlane(int grade, PlaneProperty& plane);

    static engine::Ref<PlaneProperty> ConfigPlaneProperty(const PlaneAttrCalc& plane);
    static engine::Ref<MissileProperty> ConfigMissilePropertyToAir(
        PlaneAttrCalc plane, const engine::Text& missileCode, const Occasion& occasion = Occasion::Here());
    static engine::Ref<CannonProperty> ConfigCannonProperty(PlaneAttrCalc plane,
                                                            const engine::Text& cannonCode,
                                                            const Occasion& occasion = Occasion::Here());

    static float ModifyMissileLockDisByGameMode(float distance, bool isAgainstOthers);
};
