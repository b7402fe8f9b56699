#pragma once

#include "engine/render/ObjectRenderer.h"

namespace engine {

/// One reflection in the lens: its place on the line from the light (0) through the picture's middle (1) and
/// on.
struct FlareSpot {
    float place = 0;
    float size = 0.1f;  // share of the picture's height
    Color color = Color(1, 1, 1, 1);
};

/// Shows the glare of a light at its object's place, while that lies within the picture.
class LensFlare : public ObjectRenderer {
public:
    std::vector<FlareSpot> spots;
    float brightness = 1;

    Bounds Box() const override;
    void Draw(DrawList& list, const View& view) override;
};

}  // namespace engine
