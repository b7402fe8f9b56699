#include "game/ui/pages/TextTip.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/Label.h"
#include "game/ui/binding/ImageBindings.h"
#include "game/ui/binding/MultiTweenManager.h"

using namespace engine;

SceneObject* TextTip::Add(std::string_view templateName) {
    const auto found = Assets::Find<Template>(templateName);
    return found ? Instantiate(found->root, Object()) : nullptr;
}

void TextTip::Create(const Text& txt, const Color& color) {
    if (!_toast) _toast = Add("TipsPrefab");
    if (!_toast) return;
    auto* label = _toast->GetInChildren<Label>();
    label->SetText(txt);
    label->SetColor(color);
    for (auto* animation : _toast->GetAllInChildren<TweenAnimation>()) animation->Restart();
}

void TextTip::CreateRewardTip(const Text& icon, const Text& txt, const Vector3& startPos,
                              const Callable<void()>& onComplete, float iconScale) {
    SceneObject* tip = Add("RewardAnim");
    if (!tip) return;
    tip->SetPosition(startPos);
    auto* image = tip->GetInChildren<Image>();
    if (UIBinding::ShowPicture(image, icon)) UIBinding::SetNativeSize(image, {iconScale, iconScale});
    tip->GetInChildren<Label>()->SetText(txt);
    auto* animation = tip->Need<MultiTweenManager>();
    animation->onComplete = onComplete;
    animation->Play();
}
