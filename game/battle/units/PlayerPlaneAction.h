#pragma once

#include <optional>

#include "game/battle/combat/CannonRhythm.h"
#include "game/battle/units/PlaneActionBase.h"

class ExecuteOrder;
class PlayerPlaneHierarchyKeeper;

/// The plane that the player of this device flies: its weapons, its energy and its armour.
class PlayerPlaneAction : public PlaneActionBase {
public:
    /// The target of the next missile.
    engine::Ref<::UnitManager> MissileGlobalTarget;
    float NowEnergy = 0;

    void InitUnitAction(const RoomTable& parameters, ::UnitManager* unitManager) override;
    void ApplyDamage(int attackerActorNr, float damage, DamageSource damageSource) override;
    void UpdateMissileProperty(::MissileProperty* missileProperty) override;
    void Revive() override;
    void Die() override;
    void Update() override;

    // The part that flies the plane.
    ::ExecuteOrder* ExeOrder() const;
    float GetSpeed() const override;
    bool IsSpeedUp() const override;
    bool IsAerobatic() const;
    bool IsAutoPiloting() const;

    // Energy is spent on manoeuvres.
    float GetEnergyProgress() const override;
    void RenewEnergy() { NowEnergy = PlaneProperty->MaxEnergy; }
    bool IsEnoughEnergyForSpecialMove(float needEnergy) const { return NowEnergy > CostOf(needEnergy); }
    /// Spends the energy if there is enough.
    bool CanDoSpecialMove(float needEnergy);

    /// The player presses the button, or lets it go. A burst lasts until the cannon is too hot.
    void CannonPress(bool isPressed);
    bool IsCannonFiring() const { return _isCannonButtonHoldOn && _cannonLeftTime > 0; }
    /// How hot the cannon is, from 0 to 1.
    float GetCannonProgress() const;

    /// Fires a missile at the locked target. Without a target it flies straight on.
    void MissileFire();
    bool IsMissileReady() const { return LeftMissileReloaded() || RightMissileReloaded(); }
    bool LeftMissileReloaded() const { return IsReloaded(_leftMissileFireTime); }
    bool RightMissileReloaded() const { return IsReloaded(_rightMissileFireTime); }

    /// The damage of a hit that the plane's armour and attributes let through.
    float ModifyDamage(float originDamage, DamageSource damageSource) const;

private:
    static constexpr double LongAgo = -1000;

    void Aim();
    void ChangeGlobalTargetLikeLocker();
    /// The unit's squared distance; none when missiles can't be aimed at it.
    std::optional<float> DistanceToTarget(const ::UnitManager* unit) const;

    void CannonFire();
    void FireBullet();
    void BeginBurst();
    void EndBurst();
    void StartCooling();
    void CannonColingCompleted();
    void RecoverCannonLeftTime();
    void SwithGunFire(bool enable);
    void SwitchToFreeCannon();

    bool IsReloaded(double fireTime) const;
    void ReloadMissile();
    void InternalFireMissile(::UnitManager* missileTarget);
    void SwitchToFreeMissile();

    void EnergyRecover();
    void ArmorRecover();
    float CostOf(float needEnergy) const {
        return needEnergy - PlaneProperty->MotionConsumeReduce * needEnergy;
    }

    engine::Ref<PlayerPlaneHierarchyKeeper> _keeper;
    // Free weapons that replace the others when those are used up; none when those are free themselves.
    engine::Ref<::CannonProperty> _freeCannonProperty;
    engine::Ref<::MissileProperty> _freeMissileProperty;

    bool _isCannonButtonHoldOn = false;
    bool _isCannonFireLeft = true;
    bool _isCannonColing = false;
    float _cannonLeftTime = 0;  // seconds until the cannon is too hot
    bool _isInBurst = false;
    int _shotsOfBurst = 0;
    CannonRhythm _cannonRhythm;
    // In real time, since launchers are loaded while the game is paused, too.
    double _leftMissileFireTime = LongAgo;
    double _rightMissileFireTime = LongAgo;
};
