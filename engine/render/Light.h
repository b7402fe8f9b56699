#pragma once

#include <vector>

#include "engine/maths/Color.h"
#include "engine/scene/Component.h"

namespace engine {

enum class LightKind { Directional, Point };

/// Shines along its object's z axis, or all around within its range.
class Light : public Component {
public:
    static const std::vector<Light*>& All();

    void OnEnabled() override;
    void OnDisabled() override;

    LightKind kind = LightKind::Directional;
    Color color = Color(1, 1, 1, 1);
    float intensity = 1;
    float range = 100;
    int layerMask = -1;  // the layers that it lights
};

}  // namespace engine
