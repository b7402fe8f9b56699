#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// For those who make models: fits a new model into the rig that this object is.
class PositionObject : public engine::Component {
public:
    engine::Ref<engine::SceneObject> Airframe;  // the new model
    engine::Ref<engine::Material> lzMat;        // of its landing gear
    engine::Ref<engine::Material> planeMat;     // of all else

    /// Moves the parts of the rig to the model's markers, which then go.
    void PositionPlane();
    /// Paints the model, and tells its nozzles which petals they have.
    void AddOther();
};
