#pragma once

#include "engine/scene/Component.h"

/// Makes the adverts when the player first comes into the hangar, if the game offers diamonds for them.
class AdManager : public engine::Component {
public:
    void Start() override;
};
