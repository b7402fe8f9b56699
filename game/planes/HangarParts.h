#pragma once

#include "engine/scene/SceneObject.h"

/// Marks parts of a battle's plane that also work in the hangar. All others are switched off there.
class PlaneComponentInHan : public engine::Component {};

/// Marks a part of a plane that the hangar hides.
class PlaneComponentVisibleController : public engine::Component {
public:
    void SetVisible(bool visible) { Object()->SetActive(visible); }
};
