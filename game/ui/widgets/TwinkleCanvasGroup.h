#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/ui/widgets/ITwinkleEffect.h"

/// Blinks with the group of this object, which is hidden before the first blink.
class TwinkleCanvasGroup : public engine::Component, public ITwinkleEffect {
public:
    void Twinkle(float sustainTime = 0) override;
    void AudoHide() override;

    void OnCreated() override;
    void Update() override;

private:
    enum class State { None, Lighting, Darking };

    void Show(float opacity);

    engine::Ref<engine::GroupOpacity> _target;
    State _state = State::None;
    float _opacity = 0;
    float _finalOpacity = 0;
    float _speed = 0;  // change of the opacity in a second
};
