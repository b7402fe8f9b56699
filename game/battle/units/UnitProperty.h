#pragma once

#include <vector>

#include "engine/core/Shared.h"
#include "engine/maths/Random.h"
#include "game/battle/units/UnitKinds.h"

// The values of a unit in battle. Whoever is handed one of these shares it: a change counts for all. A share
// of 20 % is written as 0.2.

class UnitProperty : public engine::Shared {
public:
    float OriginalHP = 0;  // the armour of an unhurt unit

    // By which share missiles steer worse towards the unit, lock on from less far, and lock on more slowly.
    float InterferMTraceAbility = 0;
    float InterferMLockRng = 0;
    float InterferMLockSpd = 0;

    float ArmorRecoverPerSec = 0;

    // These have an effect only while the unit has much or little energy or armour: more or less than this
    // share of all.
    static constexpr float Much = 0.7f, Little = 0.3f;
    float LowEnergy_EnergyRec = 0;
    float HighEnergy_DmgRdc = 0;
    float LowArmor_DmgRdc = 0;
    float HightEnergy_Atk = 0;
    float HighArmor_EnergyRec = 0;
};

class PlaneProperty : public UnitProperty {
public:
    float MaxEnergy = 0;
    float MaxSpeed = 0;
    float NormalSpeed = 0;
    float MinSpeed = 0;
    float NowSpeed = 0;  // only for planes that the computer flies
    float RotateSpeed = 0;
    float Acceleration = 50;
    float EnergyAddPerSec = 0;

    // By which share manoeuvres cost less energy, and hits hurt less.
    float MotionConsumeReduce = 0;
    float MissileDmgReduce = 0;
    float CannonDmgReduce = 0;

    float DodgeMotionSpd = 0;
    float Aero_DmgRdc = 0;  // by which share hits hurt less during a manoeuvre

    /// The plane's state, on which it depends how much hits hurt.
    struct Condition {
        bool IsAerobatic;
        bool HasMuchEnergy;
        bool HasLittleArmor;
    };
    /// The damage of a hit that the plane's attributes let through.
    float Reduce(float damage, DamageSource source, const Condition& now) const;
};

class AAGunProperty : public UnitProperty {
public:
    // The pause between two bursts, in seconds.
    float MinInterval = 0;
    float MaxInterval = 0;

    float GetCcoolingCycle() const { return engine::Random::Shared().Range(MinInterval, MaxInterval); }
};

class AAMissileProperty : public UnitProperty {
public:
    std::vector<float> ReloadSpd;  // seconds; one of them is drawn each time

    float GetRandomReloadSpd() const {
        if (ReloadSpd.empty()) return 2;
        return ReloadSpd[engine::Random::Shared().Range(0, static_cast<int>(ReloadSpd.size()))];
    }
};

class BalloonBombProperty : public UnitProperty {
public:
    float Damage = 0;
};
