#pragma once

#include "engine/ui/Label.h"

/// Names the key that touches the element around it, as long as the player has a keyboard.
class KeySign : public engine::Component {
public:
    /// What is shown then, and the text in it.
    engine::Ref<engine::SceneObject> plate;
    engine::Ref<engine::Label> label;
    /// Whether it names the keys that steer instead.
    bool isOfSteering = false;

    void Start() override;
    void Update() override;

private:
    bool _hasKey = false;
};
