#pragma once

#include "engine/scene/SceneObject.h"

/// Keeps its object when another scene is loaded.
class DontDestroy : public engine::Component {
public:
    void OnCreated() override { Object()->KeepAcrossScenes(); }
};
