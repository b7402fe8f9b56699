#pragma once

#include "engine/render/Camera.h"
#include "engine/scene/Component.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

/// What stands on a photo of a plane: the names of the plane and of its pilot, and that of the game. Nobody
/// sees it elsewhere.
class PlanePhoto : public engine::Component {
public:
    engine::Ref<engine::Camera> eye;  // sees nothing but this
    engine::Ref<engine::Image> logo;
    engine::Ref<engine::Label> plane;
    engine::Ref<engine::Label> pilot;

    void Write(const engine::Text& planeCode);
    /// Takes a photo of what the camera sees. Call it at the end of a frame: the photo is what is shown then,
    /// as smooth and as large as all that is.
    engine::Ref<engine::Texture> Take(engine::Camera& camera) const;
};
