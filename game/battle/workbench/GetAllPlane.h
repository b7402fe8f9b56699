#pragma once

#include "engine/scene/Component.h"

/// For those who make models: shows all planes of the game. In the console, `GetAllPlane():GetAllPlanes()`
/// adds them to the scene.
class GetAllPlane : public engine::Component {
public:
    /// Places each plane below this object, in its paint. One for which the scene has an object with the
    /// template's name stands like that.
    void GetAllPlanes();
    /// Holds the rudders of all planes still.
    void DestroyRudderAnimation();
};
