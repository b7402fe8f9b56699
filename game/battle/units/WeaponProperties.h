#pragma once

#include "engine/core/Shared.h"
#include "engine/core/Text.h"

// The values of a unit's weapons in battle. Whoever is handed one of these shares it, including its count of
// ammunition.

class CannonProperty : public engine::Shared {
public:
    engine::Text WeaponName;  // such as "C7"
    float Damage = 0;
    float DistanceSqr = 0;
    float ColliderSize = 0;  // the size of a bullet
    float Speed = 0;
    float PierceDamage = 0;
    float PierceDamageProb = 0;
    int Count = 0;            // bullets left
    float HotTime = 0;        // seconds that a cold cannon can fire
    float ColdTime = 0;       // seconds that a hot cannon needs to cool
    float SparkInterval = 0;  // seconds between two bullets

    int WeaponId() const { return _weaponId; }
    void SetWeaponId(int id) {
        _weaponId = id;
        WeaponName = "C" + std::to_string(id);
    }
    float Distance() const { return _distance; }
    void SetDistance(float distance) {
        _distance = distance;
        DistanceSqr = distance * distance;
    }

private:
    int _weaponId = 0;
    float _distance = 0;
};

class MissileProperty : public engine::Shared {
public:
    engine::Text WeaponName;  // such as "M7"
    int Count = 0;            // missiles left
    float Damage = 0;
    float ColliderSize = 0;
    float Speed = 0;
    float SpeedUp = 0;
    float LockTime = 0;
    float LockDistanceSqr = 0;
    float LiveTime = 0;
    float MaxRotateAngle = 0;
    float TraceAbility = 0;  // degrees a second
    float X2DamageProbability = 0;
    float ElecDamage = 0;
    float ElecDamageProb = 0;
    float ParamY = 0;           // the higher it is, the sooner a missile turns after its start
    float TraceAbilityAdd = 0;  // is added to TraceAbility against other players
    float ReloadTime = 0;

    int WeaponId() const { return _weaponId; }
    void SetWeaponId(int id) {
        _weaponId = id;
        WeaponName = "M" + std::to_string(id);
    }
    float LockDistance() const { return _lockDistance; }
    void SetLockDistance(float distance) {
        _lockDistance = distance;
        LockDistanceSqr = distance * distance;
    }

private:
    int _weaponId = 0;
    float _lockDistance = 0;
};
