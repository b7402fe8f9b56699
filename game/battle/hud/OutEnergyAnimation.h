#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

/// Flashes when there is not enough energy for what the player wants.
class OutEnergyAnimation : public engine::Component {
public:
    // Both are transparent at rest.
    engine::Ref<engine::Graphic> BarSprite;    // covers the bar of energy
    engine::Ref<engine::Graphic> LightSprite;  // spreads from it
    float ToScale = 4;

    void Start() override;

    void Play();
    bool IsPlaying() const { return _bar && _bar->IsPlaying(); }

private:
    engine::Ref<engine::Tween> _bar;
    engine::Ref<engine::Tween> _lightAlpha;
    engine::Ref<engine::Tween> _lightScale;
};
