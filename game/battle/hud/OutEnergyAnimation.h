#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

/// Flashes when the player wants something for which he has not enough energy.
class OutEnergyAnimation : public engine::Component {
public:
    // Both are transparent when nothing flashes.
    engine::Ref<engine::Graphic> BarSprite;    // covers the bar of energy
    engine::Ref<engine::Graphic> LightSprite;  // light that spreads from the bar
    float ToScale = 4;

    void Start() override;

    void Play();
    bool IsPlaying() const { return _bar && _bar->IsPlaying(); }

private:
    engine::Ref<engine::Tween> _bar;
    engine::Ref<engine::Tween> _lightAlpha;
    engine::Ref<engine::Tween> _lightScale;
};
