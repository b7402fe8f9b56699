/*
 * Turns new model values into tweens: one binding scales its object in or out, one loops dots
 * behind a text, and one restarts animations. The first two keep their running tween and kill it
 * before starting the next. Two of them store the last value, to tell a real change from a first
 * value or a repeated one.
 */
#include "game/ui/binding/AnimationBindings.h"

#include "engine/tween/Animate.h"
#include "game/common/LanguageManager.h"

using namespace engine;

void ActiveAnimBinding::ApplyNewValue(bool value) {
    // While _shown is unset it equals neither value, so a first true still grows from zero and a
    // first false hides at once.
    const auto before = std::exchange(_shown, value);
    if (before == value) return;
    if (!before && !value) return Hide();  // the object was not visible yet
    // A shrink left running would hide the object at its end, even though the value is true again.
    if (_tween) _tween->Kill();
    if (value) {
        Object()->SetLocalScale({});
        Object()->SetActive(true);
    }
    _tween = Animate::Scale(Object(), value ? Vector3::One : Vector3(), duration);
    _tween->SetCurve(curve);
    if (!value) _tween->OnComplete({this, &ActiveAnimBinding::Hide});
}

void UGUIRollTextBinding::ApplyNewValue(const Text& text) {
    if (_tween) _tween->Kill();
    _text = text;
    ShowDots(0);
    _tween = Tween::Between(
        this, 0, dotAmount,
        [this](int count) {
            if (count != _shownDots) ShowDots(count);
        },
        duration);
    _tween->SetCurve(animationCurve)->SetLoops(-1, loopType);
}

void UGUIRollTextBinding::ShowDots(int count) {
    _shownDots = count;
    const Text dot = LanguageManager::GetValue(dotStr);
    Text shown = _text;
    for (int i = 0; i < count; ++i) shown += dot;
    UGUITextBinding::ApplyNewValue(shown);
}

void UGUIValueChangeAnimBinding::Start() {
    TextBinding::Start();
    if (!anims.empty()) return;
    for (TweenAnimation* animation : Object()->GetAll<TweenAnimation>()) anims.push_back(animation);
}

void UGUIValueChangeAnimBinding::ApplyNewValue(const Text& text) {
    if (_last && *_last != text)
        for (const auto& animation : anims)
            if (animation) animation->Restart();
    _last = text;
}
