#pragma once

#include "engine/scene/SceneObject.h"

/// Marks what goes on working when a plane for battles stands in the hangar; all else is switched off there.
class PlaneComponentInHan : public engine::Component {};

/// A part of a plane that the hangar hides.
class PlaneComponentVisibleController : public engine::Component {
public:
    void SetVisible(bool visible) { Object()->SetActive(visible); }
};
