#pragma once

#include "engine/scene/Component.h"
#include "game/config/GameMode.h"

/// Shows its object in some kinds of battles only. For scripts.
class ModelVisableCtrl : public engine::Component {
public:
    std::vector<GameMode> displayInGameModes;
    bool invert = false;  // shows it in all other battles instead

    void OnCreated() override;
};
