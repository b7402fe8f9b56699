#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

/// Shows snow or rain wherever the player flies: a camera of its own draws it over the battle, and turns as
/// the view does.
class WeatherController : public engine::Component {
public:
    engine::Ref<engine::Camera> WeatherCamera;

    void OnCreated() override;
    void LateUpdate() override;
};
