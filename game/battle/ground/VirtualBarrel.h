#pragma once

#include "engine/scene/SceneObject.h"

/// Turns a turret, and raises its barrel, towards its target.
class VirtualBarrel : public engine::Component {
public:
    engine::Ref<engine::SceneObject> turretTrans;
    engine::Ref<engine::SceneObject> barrelTrans;
    engine::Ref<engine::SceneObject> muzzleTrans;
    float rotateSpeed = 90;  // degrees a second

    void AimAtTargetPos(const engine::Vector3& targetPos);
};
