#pragma once

#include "engine/scene/SceneObject.h"

/// Keeps its object across scene loads.
class DontDestroy : public engine::Component {
public:
    void OnCreated() override { Object()->KeepAcrossScenes(); }
};
