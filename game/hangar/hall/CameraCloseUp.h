#pragma once

#include "game/hangar/hall/ViewControl.h"

/// Switches between the hangar and a close look at its plane.
class CameraCloseUp : public MonoSingleton<CameraCloseUp> {
public:
    engine::Ref<engine::SceneObject> focusPlane;  // the model that the hangar shows
    engine::Ref<ViewControl> vc;
    bool IsCloseUp = false;

    /// Goes to the other view, with its page.
    void Action();

protected:
    void Construct() override {}
    void Release() override {}
};
