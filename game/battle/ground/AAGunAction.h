#pragma once

#include "game/battle/combat/CannonRhythm.h"
#include "game/battle/ground/TurretAction.h"

/// An anti-aircraft gun fires in bursts, a bit ahead of its target. Tracers that hit nothing fill the sky
/// around it.
class AAGunAction : public TurretAction {
public:
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;
    void Update() override;

protected:
    float Range() const override { return CannonProperty->Distance(); }
    void FireToTarget() override;

private:
    void AimTarget();
    void CannonFire();
    void TrySpawnFakeBullet();

    engine::Ref<AAGunProperty> _property;
    engine::Ref<engine::SceneObject> _preTarget;  // the target of the last frame, and where it was
    engine::Vector3 _preTargetPos;
    bool _isCooling = true;
    float _coolingCycle = 0;  // seconds that are left of the pause or the burst
    CannonRhythm _cannonRhythm;
    double _nextSpawnFakeBulletTime = 0;
};
