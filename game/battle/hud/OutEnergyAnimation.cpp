/*
 * Three tweens are built paused and restarted together on demand: two fade an image from half
 * opacity to nothing, the third spreads the light. Start must run before Play, which uses those
 * tweens unchecked.
 */
#include "game/battle/hud/OutEnergyAnimation.h"

#include "engine/scene/SceneObject.h"

using namespace engine;

namespace {

Tween* Flash(Graphic* graphic, float seconds) {
    const auto show = [=](float opacity) { graphic->SetColor(graphic->Color().WithAlpha(opacity)); };
    return Tween::Between(graphic, 0.5f, 0, show, seconds)->SetEase(Ease::Linear)->Keep();
}

}  // namespace

void OutEnergyAnimation::Start() {
    SceneObject* light = LightSprite->Object();
    const auto spread = [=](float scale) { light->SetLocalScale(scale * Vector3::One); };
    _bar = Flash(BarSprite, 1);
    _lightAlpha = Flash(LightSprite, 0.5f);
    _lightScale = Tween::Between(light, 0.0f, ToScale, spread, 0.5f)->Keep();
    for (Tween* tween : {_bar.Get(), _lightAlpha.Get(), _lightScale.Get()}) tween->Pause();
}

void OutEnergyAnimation::Play() {
    // The bar's tween lasts 1 second and both light tweens 0.5, so a bar at rest means the light
    // is done too.
    if (IsPlaying()) return;
    for (Tween* tween : {_bar.Get(), _lightAlpha.Get(), _lightScale.Get()}) tween->Restart();
}
