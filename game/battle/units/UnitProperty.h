#pragma once

#include "engine/core/Shared.h"
#include "engine/maths/Random.h"
#include "game/battle/units/UnitKinds.h"

// What units are worth in a battle. Whoever is handed one of these shares it: a change counts for all.
// A part of 0.2 is 20 %.

class UnitProperty : public engine::Shared {
public:
    float OriginalHP = 0;  // unhurt

    // By which part others aim worse at it.
    float InterferMTraceAbility = 0;
    float InterferMLockRng = 0;
    float InterferMLockSpd = 0;

    float ArmorRecoverPerSec = 0;

    // Hold only while it has much or little energy or armour: above or below such a part of all.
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
    float NowSpeed = 0;  // of a computer's plane
    float RotateSpeed = 0;
    float Acceleration = 50;
    float EnergyAddPerSec = 0;

    // By which part manoeuvres cost less energy, and hits hurt less.
    float MotionConsumeReduce = 0;
    float MissileDmgReduce = 0;
    float CannonDmgReduce = 0;

    float DodgeMotionSpd = 0;
    float Aero_DmgRdc = 0;  // during a manoeuvre

    /// What can make hits hurt less.
    struct Condition {
        bool IsAerobatic;
        bool HasMuchEnergy;
        bool HasLittleArmor;
    };
    /// What is left of a hit's damage.
    float Reduce(float damage, DamageSource source, const Condition& now) const;
};

class AAGunProperty : public UnitProperty {
public:
    // The pause between two bursts.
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
