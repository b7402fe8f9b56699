#pragma once

#include "engine/scene/SceneObject.h"

/// Keeps what is written beside a building as large as the pages' texts are, however near the map is.
class MapSign : public engine::Component {
public:
    engine::Ref<engine::SceneObject> sign;
    /// What is seen only from near: from further away the signs would cover each other.
    engine::Ref<engine::SceneObject> details;
    float detailsUntil = 11;  // half the height of what is seen, in units of the map

    void OnEnabled() override { _pageUnit = 0; }
    void Update() override;

private:
    float _pageUnit = 0;  // that it was made for
};
