#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// A model on the world map, which only the map's camera draws.
class MapLand : public engine::Component {
public:
    engine::Ref<engine::Material> material;  // used for all parts; without one, each part keeps its own

    void OnFilled() override;
};
