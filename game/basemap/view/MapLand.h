#pragma once

#include "engine/render/Material.h"
#include "engine/scene/SceneObject.h"

/// A model of the world map: only the map's camera sees it.
class MapLand : public engine::Component {
public:
    engine::Ref<engine::Material> material;  // for all of it; none leaves each part its own

    void OnCreated() override;
};
