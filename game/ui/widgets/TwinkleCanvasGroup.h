#pragma once

#include "engine/ui/GroupOpacity.h"
#include "game/ui/widgets/ITwinkleEffect.h"

/// Blinks with the group beside it, which is hidden until the first time.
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
    float _speed = 0;  // opacity a second
};
