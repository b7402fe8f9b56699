/*
 * Sets up the tweeners and applies their values. Those for alpha, scale and slide take delay,
 * duration and curve from AnimationParams when created, replacing earlier values; the one for
 * position keeps its own.
 */
#include "game/ui/pages/PageTweeners.h"

#include "game/ui/widgets/AnimationParams.h"

using namespace engine;

void PageAlphaTweener::OnCreated() {
    const AnimationParams& params = AnimationParams::Inst();
    Delay = params.PageAlphaTweenDelay;
    Duration = params.PageAlphaTweenDuration;
    Ease = params.PageAlphaTweenEase;
    _group = Object()->Need<GroupOpacity>();
}
// Only z carries the opacity: with the default From and To it goes from 0 to 1.
void PageAlphaTweener::UpdateValue(const Vector3& newValue) { _group->SetOpacity(newValue.z); }

void PageScaleTweener::OnCreated() {
    const AnimationParams& params = AnimationParams::Inst();
    Delay = params.PageScaleTweenDelay;
    Duration = params.PageScaleTweenDuration;
    Ease = params.PageScaleTweenEase;
}
void PageScaleTweener::UpdateValue(const Vector3& newValue) { Object()->SetLocalScale(newValue); }

void PagePositionTweener::UpdateValue(const Vector3& newValue) { Object()->SetLocalPosition(newValue); }

void PageSlideTweener::OnCreated() {
    const AnimationParams& params = AnimationParams::Inst();
    Delay = params.PageSlideTweenDelay;
    Duration = params.PageSlideTweenDuration;
    Ease = params.PageSlideTweenEase;
    if (!target) target = Object()->Need<Rectangle>();
    target->SetPivot({0, 0.5f});
    From = Vector3::Zero;
    // A panel 300 wide goes from x 0 to -300. The width is read here once, so a later resize does
    // not change the distance.
    To = {-target->Size().x, 0, 0};
}
void PageSlideTweener::UpdateValue(const Vector3& newValue) {
    if (target) target->SetAnchoredPosition({newValue.x, newValue.y});
}
