/*
 * Plays a text as one routine that shrinks it from three times its size while it fades in, holds
 * it and then fades it out. A new text or a dismissal stops the routine before it, so that two
 * never set opacity and scale in turns.
 */
#include "game/battle/hud/InGameLabelItem.h"

#include "engine/scene/Time.h"

using namespace engine;

void InGameLabelItem::ShowText(float fadeinTime, float sustainTime, float fadeoutTime, const Text& hintTxt,
                               const Text& subHintTxt) {
    if (!Object()->IsActive()) return;  // the battle is over
    hint->SetText(hintTxt);
    if (subHint) subHint->SetText(subHintTxt);
    StopRoutines();
    StartRoutine(Show(fadeinTime, sustainTime, fadeoutTime));
}

void InGameLabelItem::DismissText() {
    StopRoutines();
    if (Object()->IsActive()) StartRoutine(FadeOut(1));
}

Routine InGameLabelItem::Show(float fadeinTime, float sustainTime, float fadeoutTime) {
    constexpr float ScaleAtFirst = 3;
    // With a time of 0 the loop is skipped, so nothing is divided by 0.
    for (float passed = 0; passed < fadeinTime; passed += Time::UnscaledDelta()) {
        const float part = passed / fadeinTime;
        SetAlpha(part);
        Object()->SetLocalScale(Lerp(ScaleAtFirst, 1, part) * Vector3::One);
        co_await NextFrame();
    }
    SetAlpha(1);
    Object()->SetLocalScale(Vector3::One);
    co_await RealSeconds(sustainTime);
    co_await FadeOut(fadeoutTime);
}

Routine InGameLabelItem::FadeOut(float time) {
    const float alpha = Object()->Get<GroupOpacity>()->Opacity();
    for (float left = time; left > 0; left -= Time::UnscaledDelta()) {
        SetAlpha(alpha * left / time);
        co_await NextFrame();
    }
    SetAlpha(0);
}

void InGameLabelItem::SetAlpha(float alpha) { Object()->Get<GroupOpacity>()->SetOpacity(alpha); }
