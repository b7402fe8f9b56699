/*
 * Turns elapsed game time into a place in the sprite list and hands that sprite to the renderer.
 */
#include "engine/animation/SpriteAnimation.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

namespace engine {

void SpriteAnimation::OnCreated() {
    _renderer = Object()->Need<SpriteRenderer>();
    Show();
}

void SpriteAnimation::SetOn(bool on) {
    if (on && !_on) _time = 0;
    _on = on;
    Show();
}

void SpriteAnimation::Update() {
    if (!_on) return;
    _time += Time::Delta();
    Show();
}

void SpriteAnimation::Show() {
    const auto place = static_cast<size_t>(_time * spritesPerSecond);
    // At 12 sprites per second, 0.5 seconds give place 6; with six sprites and no loop, that
    // switches it off.
    if (!loop && place >= sprites.size()) _on = false;
    if (_renderer) _renderer->sprite = _on && !sprites.empty() ? sprites[place % sprites.size()] : nullptr;
}

}  // namespace engine
