#pragma once

#include "engine/scene/SceneObject.h"

/// Hides other objects when its own object is destroyed. For scripts.
class DestroyRelative : public engine::Component {
public:
    std::vector<engine::Ref<engine::SceneObject>> relativeObjs;

    void OnDestroyed() override {
        for (const auto& object : relativeObjs)
            if (object) object->SetActive(false);
    }
};
