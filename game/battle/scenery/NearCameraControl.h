#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

/// Keeps the camera of its object, which shows what is near, in step with the one that shows what is far, and
/// draws just after it. For scripts.
class NearCameraControl : public engine::Component {
public:
    engine::Ref<engine::Camera> farCamera;

    void OnCreated() override { _nearCamera = Object()->Need<engine::Camera>(); }
    void LateUpdate() override;

private:
    engine::Ref<engine::Camera> _nearCamera;
};
