#pragma once

#include "game/hangar/hall/ViewControl.h"

/// Switches between the hangar's normal view and the close-up of its plane.
class CameraCloseUp : public MonoSingleton<CameraCloseUp> {
public:
    engine::Ref<engine::SceneObject> focusPlane;  // the model that the hangar shows now
    engine::Ref<ViewControl> vc;
    bool IsCloseUp = false;

    /// Switches to the other view, and to its page.
    void Action();

protected:
    void Construct() override {}
};
