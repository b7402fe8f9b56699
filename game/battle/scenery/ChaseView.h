#pragma once

#include "engine/scene/SceneObject.h"

/// Keeps the camera behind and above a plane.
class ChaseView : public engine::Component {
public:
    engine::Ref<engine::SceneObject> plane;
    float distance = 26;
    float height = 7;
    float smoothTime = 0.25f;

    void Start() override { Object()->SetPosition(Goal()); }
    void LateUpdate() override;

private:
    engine::Vector3 Goal() const;

    engine::Vector3 _velocity;
};
