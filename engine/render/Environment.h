#pragma once

#include "engine/maths/Color.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace engine {

/// Light, fog and sky of a scene. The one that was switched on last counts.
class Environment : public Component {
public:
    /// The present one; none means plain daylight without fog and sky.
    static Environment* Current();

    void OnEnabled() override;
    void OnDisabled() override;

    Ref<Material> sky;  // drawn behind everything by cameras that clear to the sky

    // The light from the sky and from the ground.
    Color skyLight = Color(0.58f, 0.66f, 0.78f);
    Color groundLight = Color(0.38f, 0.39f, 0.38f);

    bool hasFog = false;
    Color fogColor = Color(0.7f, 0.8f, 0.9f);
    float fogStart = 100;
    float fogEnd = 1000;
    bool endsInSea = false;  // or in land, which fades into the sky
};

}  // namespace engine
