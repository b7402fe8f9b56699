#pragma once

#include "engine/maths/Color.h"
#include "engine/scene/SceneObject.h"

/// Puts its children, the clouds of a battle, where the terrain's table says. Those that the table has no
/// place for are hidden.
class CloudManager : public engine::Component {
public:
    engine::Color CloudColor = {1, 1, 1, 1};

    void OnCreated() override;
};
