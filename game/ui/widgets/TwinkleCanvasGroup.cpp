/*
 * Runs a blink in steps: Twinkle starts it, and Update lowers the opacity to Dark, raises it to
 * Light and then shows the final opacity that the last call of Twinkle or AudoHide has set.
 */
#include "game/ui/widgets/TwinkleCanvasGroup.h"

#include "engine/scene/Time.h"

using namespace engine;

namespace {
constexpr float Dark = 0.6f;  // a text can still be read
constexpr float Light = 1;
constexpr float DefaultSpeed = 20;
}  // namespace

void TwinkleCanvasGroup::OnCreated() {
    _target = Object()->Need<GroupOpacity>();
    Show(0);
}

void TwinkleCanvasGroup::Twinkle(float sustainTime) {
    if (_state == State::None) _state = State::Darking;
    // A time of zero can't be divided by and a negative one would reverse the fade, so both take
    // the default speed.
    _speed = sustainTime > 0 ? 2 / sustainTime : DefaultSpeed;
    _finalOpacity = Light;
}

void TwinkleCanvasGroup::AudoHide() {
    _finalOpacity = 0;
    // A running blink isn't cut short; Update hides the group when it ends.
    if (_state == State::None) Show(0);
}

void TwinkleCanvasGroup::Update() {
    const float step = Time::Delta() * _speed;
    if (_state == State::Darking) {
        // A hidden group jumps from 0 to 0.6 here, so its first blink only brightens.
        Show(std::max(_opacity - step, Dark));
        if (_opacity <= Dark) _state = State::Lighting;
    } else if (_state == State::Lighting) {
        Show(_opacity + step);
        if (_opacity < Light) return;
        _state = State::None;
        Show(_finalOpacity);
    }
}

void TwinkleCanvasGroup::Show(float opacity) {
    _opacity = opacity;
    _target->SetOpacity(opacity);
}
