#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

/// Snow or rain before the eyes of the player, wherever he flies: a camera of its own draws it over the
/// battle, and turns as the view does.
class WeatherController : public engine::Component {
public:
    engine::Ref<engine::Camera> WeatherCamera;

    void OnCreated() override;
    void LateUpdate() override;
};
