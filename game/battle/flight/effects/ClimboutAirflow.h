#pragma once

#include "engine/render/SpriteRenderer.h"
#include "engine/tween/Tween.h"
#include "game/battle/flight/AerobaticType.h"

/// Mist that flickers over the player's wings when he pulls up into a climb-out.
class ClimboutAirflow : public engine::Component {
public:
    float fadeSustain = 0.2f;  // seconds in which the mist appears or vanishes
    float maxAplha = 0.8f;
    int blinkTimes = 5;

    void OnCreated() override;

private:
    void OnStartAerobatic(AerobaticType type, bool isHorizontalLeft);

    engine::Ref<engine::SpriteRenderer> _sprite;
    engine::Ref<engine::Tween> _blinking;
};
