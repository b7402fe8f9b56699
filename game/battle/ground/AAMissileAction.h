#pragma once

#include "game/battle/ground/TurretAction.h"

/// A missile site launches at its target whenever it is loaded and nothing stands in the way.
class AAMissileAction : public TurretAction {
public:
    void UpdateUnitProperty(::UnitProperty* unitProperty) override;

protected:
    float Range() const override { return MissileProperty->LockDistance(); }
    void FireToTarget() override;

private:
    void Reload();
    bool HasRoomToLaunch() const;
    void MissileFire();

    engine::Ref<AAMissileProperty> _property;
    double _loadedTime = 0;
};
