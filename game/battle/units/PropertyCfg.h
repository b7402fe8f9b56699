#pragma once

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

    /// What the player has done for the plane is in the calculation; its weapon doesn't matter.
    static Properties ConfigPlane(const PlaneAttrCalc& plane, const engine::Text& missileCode,
                                  const engine::Text& cannonCode);
    /// The plane of a computer's pilot of this grade.
    static Properties ConfigAIPlane(int grade, const engine::Text& planeCode);
    /// Makes a plane fly as that of a computer's pilot of this grade.
    static void ConfigSpyPlane(int grade, PlaneProperty& plane);

    static engine::Ref<PlaneProperty> ConfigPlaneProperty(const PlaneAttrCalc& plane);
    static engine::Ref<MissileProperty> ConfigMissilePropertyToAir(PlaneAttrCalc plane,
                                                                   const engine::Text& missileCode);
    static engine::Ref<CannonProperty> ConfigCannonProperty(PlaneAttrCalc plane,
                                                            const engine::Text& cannonCode);

    /// Against others, missiles lock on from further away.
    static float ModifyMissileLockDisByGameMode(float distance);
};
