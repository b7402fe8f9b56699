#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"

/// Gives the camera beside it a distance for each layer beyond which it draws nothing. For scripts.
class CamLayerCullDistances : public engine::Component {
public:
    std::vector<float> LayerCullDistances = std::vector<float>(32);

    void OnCreated() override {
        _camera = Object()->Get<engine::Camera>();
        SetCullDistances();
    }
    void SetCullDistances() {
        if (_camera) _camera->cullDistances = LayerCullDistances;
    }

private:
    engine::Ref<engine::Camera> _camera;
};
