#pragma once

#include "engine/scene/Component.h"

/// Starts the services outside the game, before the player logs in.
class SDKInit : public engine::Component {
public:
    void Start() override;
};
