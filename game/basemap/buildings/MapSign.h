#pragma once

#include "engine/scene/SceneObject.h"

/// Gives the texts beside a building the size of those on pages, at every zoom of the map.
class MapSign : public engine::Component {
public:
    engine::Ref<engine::SceneObject> sign;
    /// Shown only when the map is near; from further away the signs would cover each other.
    engine::Ref<engine::SceneObject> details;
    // Up to which zoom the details are shown: half the height of the view, in units of the map.
    float detailsUntil = 11;

    void OnEnabled() override { _pageUnit = 0; }
    void Update() override;

private:
    float _pageUnit = 0;  // the unit for which the sign was scaled last
};
