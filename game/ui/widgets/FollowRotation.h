#pragma once

#include "engine/scene/SceneObject.h"

/// Turns one object like another one, except for the angles that are ignored. For scripts.
class FollowRotation : public engine::Component {
public:
    engine::Ref<engine::SceneObject> target;
    engine::Ref<engine::SceneObject> follower;
    bool ignoreAngleX = false;
    bool ignoreAngleY = false;
    bool ignoreAngleZ = false;

    void Update() override {
        if (!target || !follower) return;
        const engine::Vector3 wanted = target->Angles(), own = follower->Angles();
        follower->SetAngles({ignoreAngleX ? own.x : wanted.x, ignoreAngleY ? own.y : wanted.y,
                             ignoreAngleZ ? own.z : wanted.z});
    }
};
