#pragma once

#include "game/battle/ground/TurretAction.h"

/// A missile site launches at its target whenever it is loaded.
class AAMissileAction : public TurretAction {
public:
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;

protected:
    float Range() const override { return MissileProperty->LockDistance(); }
    void FireToTarget() override;

private:
    void Reload();
    void MissileFire();

    engine::Ref<AAMissileProperty> _property;
    double _loadedTime = 0;
};
