#pragma once

#include "engine/render/ObjectRenderer.h"

namespace engine {

/// A ribbon through points of the world that always faces the camera.
class LineRenderer : public ObjectRenderer {
public:
    std::vector<Vector3> points;
    float headWidth = 1;
    float tailWidth = 1;
    Color headColor = Color(1, 1, 1, 1);
    Color tailColor = Color(1, 1, 1, 1);

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;
};

}  // namespace engine
