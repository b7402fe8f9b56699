#include "game/chests/pages/ChestFigure.h"

#include "engine/tween/Animate.h"
#include "game/settings/UIDataUtils.h"
#include "game/ui/binding/ImageBindings.h"

using namespace engine;

void ChestFigure::Show(int chestId) {
    const Text name = UIDataUtils::GetChestIcon(chestId);
    UIBinding::ShowPicture(box, name + "_Box");
    UIBinding::ShowPicture(lid, name + "_Lid");
    for (const auto& motion : {_squash, _tremble, _lift})
        if (motion) motion->Kill(true);
    body->SetAnchoredPosition(Vector2::Zero);
    lid->Object()->SetLocalPosition(Vector3::Zero);
    lid->Object()->SetLocalAngles(Vector3::Zero);
    lid->SetColor(Color::White);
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
    co_await Seconds(seconds);
    Squash(0.26f);
    dust->Play();
}

void ChestFigure::Tremble(float strength) {
    constexpr float seconds = 0.34f;
    Play(_tremble, Animate::Shake(box->Object()->Parent(), Vector3(13, 3, 0) * strength, seconds));
    Play(_lift, Tween::Progress(this, seconds, [this, strength](float progress) {
        const float height = std::abs(std::sin(progress * 3 * Pi)) * (1 - progress) * strength;
        lid->Object()->SetLocalPosition({0, 30 * height, 0});
        light->SetColor(light->Color().WithAlpha(height));
    }));
    _lift->SetEase(Ease::Linear);
}

void ChestFigure::Burst(const Color& color) {
    Play(_lift, nullptr);
    Squash(0.3f);
    Shine(color);
    stars->Play();
    SceneObject* top = lid->Object();
    Animate::Move(top, {260, 900, 0}, 0.7f)->SetEase(Ease::OutQuad);
    Animate::Turn(top, {0, 0, -330}, 0.7f)->SetEase(Ease::Linear);
    Animate::Fade(lid, 0, 0.3f)->SetDelay(0.35f);
}

void ChestFigure::Shine(const Color& color) {
    Animate::Tint(light, color, 0.2f);
    Animate::Tint(beam, color.WithAlpha(0.75f), 0.2f);
}

void ChestFigure::Recoil() { Squash(0.16f); }

void ChestFigure::Squash(float share) {
    body->Object()->SetLocalScale({1 + 0.7f * share, 1 - share, 1});
    Play(_squash, Animate::Scale(body->Object(), Vector3::One, 0.55f));
    _squash->SetEase(Ease::OutElastic);
}

void ChestFigure::Play(Ref<Tween>& motion, Tween* next) {
    if (motion) motion->Kill(true);
    motion = next;
}
