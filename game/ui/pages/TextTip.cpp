/*
 * Shows toasts and reward tips made from templates. A toast reuses one kept object: it gets the
 * new text and colour, is lifted above a field it would cover, and its animations restart. A
 * reward tip is a new object with its own animation.
 */
#include "game/ui/pages/TextTip.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Template.h"
#include "engine/scene/Instantiate.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "game/ui/binding/ImageBindings.h"
#include "game/ui/binding/MultiTweenManager.h"

using namespace engine;

SceneObject* TextTip::Add(std::string_view templateName) {
    const auto found = Assets::Find<Template>(templateName);
    return found ? Instantiate(found->root, Object()) : nullptr;
}

/// The lower edge of the canvas, or the upper one of a line there in which the player can write.
float TextTip::LowestPlace() const {
    constexpr float ToastHeight = 84;
    float lowest = 0;
    for (const InputField* line : Scenes::FindAll<InputField>()) {
        const Rectangle& frame = Rectangle::Of(*line);
        auto* canvas = line->Object()->GetInParents<Canvas>();
        const Graphic* seen = canvas ? HitTester::Find(canvas->Root()->MiddleOf(frame)) : nullptr;
        // When a hit test at the field's middle finds nothing, or something that is not part of
        // the field, the field is covered or out of sight and need not be avoided.
        if (!seen || !seen->Object()->IsChildOf(line->Object())) continue;
        const auto corners = frame.WorldCorners();
        // Subtracting this turns local heights into heights above the canvas's lower edge.
        const float edge = Rectangle::Of(*this).LocalRect().y;
        // A field from 20 to 70 begins below 84, so the toast moves up to 70. One from 100 to 150
        // leaves room beneath it and changes nothing.
        if (Object()->PointToLocal(corners[0]).y - edge < ToastHeight)
            lowest = std::max(lowest, Object()->PointToLocal(corners[1]).y - edge);
    }
    return lowest;
}

void TextTip::Create(const Text& txt, const Color& color) {
    // If the template was not found, the next toast tries again.
    if (!_toast) _toast = Add("TipsPrefab");
    if (!_toast) return;
    auto* label = _toast->GetInChildren<Label>();
    label->SetText(txt);
    label->SetColor(color);
    Rectangle::Of(_toast->Find("Body"))->SetAnchoredPosition({0, LowestPlace()});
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
