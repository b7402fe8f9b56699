#pragma once

#include "engine/scene/Component.h"

/// Tells the shaders at which height the sea lies: that of its object.
class Waterline : public engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;
};
