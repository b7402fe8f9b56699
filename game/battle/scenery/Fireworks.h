#pragma once

#include "engine/assets/Template.h"

/// Shows an explosion now and then, somewhere around its object.
class Fireworks : public engine::Component {
public:
    engine::Ref<engine::Template> explosion;
    float pause = 3;
    float radius = 60;
    float lifetime = 2.5f;

    void Start() override;
    void Explode();

private:
    engine::Routine Burn(engine::Ref<engine::SceneObject> fire);
};
