#pragma once

#include "engine/scene/SceneObject.h"

/// The flash before a gun: it flickers while the gun fires.
class GunFire : public engine::Component {
public:
    void OnCreated() override { _euler = Object()->LocalAngles(); }
    void Update() override;

private:
    engine::Vector3 _euler;
};
