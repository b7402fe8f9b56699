/*
 * Animates the chest with tweens that overlap. Motions that can interrupt each other are stored in
 * a slot such as _lift, and Play ends the old one before it keeps the new one. The other tweens
 * simply run out. Show puts the parts back for the next chest.
 */
#include "game/chests/pages/ChestFigure.h"

#include "engine/tween/Animate.h"
#include "game/audio/UnitsAudioHelper.h"
#include "game/display/UIDataUtils.h"
#include "game/ui/binding/ImageBindings.h"

using namespace engine;

void ChestFigure::Show(int chestId) {
    const Text name = UIDataUtils::GetChestIcon(chestId);
    UIBinding::ShowPicture(box, name + "_Box");
    UIBinding::ShowPicture(lid, name + "_Lid");
    // Running motions end first, or they would go on moving the parts that are reset below.
    for (const auto& motion : {_squash, _tremble, _lift, _widening})
        if (motion) motion->Kill(true);
    body->SetAnchoredPosition(Vector2::Zero);
    lid->Frame()->SetAnchoredPosition(Vector2::Zero);
    lid->Object()->SetLocalAngles(Vector3::Zero);
    lid->SetColor(Color::White);
    beam->Object()->SetLocalScale(Vector3::One);
    for (const auto& part : {light, beam}) part->SetColor(part->Color().WithAlpha(0));
}

Routine ChestFigure::Fall() {
    constexpr float seconds = 0.42f;
    body->SetAnchoredPosition({0, 1100});
    body->Object()->SetLocalAngles({0, 0, -9});
    shadow->SetColor(shadow->Color().WithAlpha(0));
    shadow->Object()->SetLocalScale(0.4f * Vector3::One);
    Animate::Slide(body, Vector2::Zero, seconds)->SetEase(Ease::InQuad);
    Animate::Rotate(body->Object(), Vector3::Zero, seconds)->SetEase(Ease::InQuad);
    Animate::Fade(shadow, 0.6f, seconds)->SetEase(Ease::InQuad);
    Animate::Scale(shadow->Object(), Vector3::One, seconds)->SetEase(Ease::InQuad);
    // As long as the tweens above, so the squash, dust and wave begin at the impact. The wave runs
    // on after the routine has ended.
    co_await Seconds(seconds);
    Squash(0.36f);
    dust->Play();
    wave->Object()->SetLocalScale(0.3f * Vector3::One);
    wave->SetColor(wave->Color().WithAlpha(0.8f));
    Animate::Scale(wave->Object(), Vector3::One, 0.45f)->SetEase(Ease::OutCubic);
    Animate::Fade(wave, 0, 0.45f);
}

void ChestFigure::Tremble(float strength) {
    constexpr float seconds = 0.42f;
    UnitsAudioHelper::PlayeUIClip("ChestRattle");
    Play(_tremble, Animate::Shake(box->Object()->Parent(), Vector3(24, 6, 0) * strength, seconds));
    Play(_lift, Tween::Progress(this, seconds, [this, strength](float progress) {
             // The sine gives three hops, and the second factor makes each lower. At strength 1
             // and a progress of 1/2, the height is 0.5: the lid stands at 26 and the light has an
             // alpha of 0.5.
             const float height = std::abs(std::sin(progress * 3 * Pi)) * (1 - progress) * strength;
             lid->Frame()->SetAnchoredPosition({0, 52 * height});
             light->SetColor(light->Color().WithAlpha(height));
         }));
    // An even progress keeps the three hops equally long.
    _lift->SetEase(Ease::Linear);
}

void ChestFigure::Burst(const Color& color) {
    // Stops the hops of Tremble, which would otherwise pull the lid back while it flies off.
    Play(_lift, nullptr);
    Squash(0.3f);
    Shine(color);
    stars->Play();
    Animate::Slide(lid->Frame(), {300, 900}, 0.7f)->SetEase(Ease::OutQuad);
    Animate::Turn(lid->Object(), {0, 0, -330}, 0.7f)->SetEase(Ease::Linear);
    // The fade ends after 0.65 seconds, just before the lid's flight does.
    Animate::Fade(lid, 0, 0.3f)->SetDelay(0.35f);
}

void ChestFigure::Shine(const Color& color) {
    Animate::Tint(light, color, 0.2f);
    Animate::Tint(beam, color.WithAlpha(0.75f), 0.2f);
}

void ChestFigure::Swell(float seconds) {
    // Shares its slot with Squash, so the squash in Recoil ends the growth.
    Play(_squash, Animate::Scale(body->Object(), 1.45f * Vector3::One, seconds));
    _squash->SetEase(Ease::InQuad);
    beam->Object()->SetLocalScale({0.2f, 0.7f, 1});
    Play(_widening, Animate::Scale(beam->Object(), {1.5f, 1.2f, 1}, seconds));
    _widening->SetEase(Ease::InCubic);
}

void ChestFigure::Recoil() {
    Squash(0.2f);
    Play(_widening, Animate::Scale(beam->Object(), Vector3::One, 0.2f));
}

void ChestFigure::Squash(float share) {
    // A share of 0.3 makes the body 1.21 times as wide and 0.7 times as high.
    body->Object()->SetLocalScale({1 + 0.7f * share, 1 - share, 1});
    Play(_squash, Animate::Scale(body->Object(), Vector3::One, 0.55f));
    _squash->SetEase(Ease::OutElastic);
}

void ChestFigure::Play(Ref<Tween>& motion, Tween* next) {
    // The slot is empty before its first motion; a null `next` only stops the old one.
    if (motion) motion->Kill(true);
    motion = next;
}
